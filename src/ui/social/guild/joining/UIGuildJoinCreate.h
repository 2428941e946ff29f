#pragma once

#include "engine/Engine.h"

class UIGuildCreate;
class UIGuildJoin;
class UIGuild_New;

/// What those see who have no guild: they look for one, or found one.
class UIGuildJoinCreate : public Component {
public:
    Ref<SceneObject> Obj_GuildTitle; // the choice between the two
    Ref<UIGuildJoin> GuildJoin;
    Ref<UIGuildCreate> GuildCreate;

    void Init(const Ref<UIGuild_New>& owner);
    void ActivateUI();
    void DeActivateUI();
    void OnClick_GuildJoin();
    void OnClick_GuildCreate();
    void OnClick_BackButton();

    static void Describe(Description& d);

private:
    enum class Page { Title, Join, Create };
    void Show(Page page);
};
