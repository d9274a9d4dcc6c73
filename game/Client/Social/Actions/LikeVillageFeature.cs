/*
 * Lets a visitor react to a village with an emoji, and clears references to answered mails. A
 * reaction takes two paths from one action: a message action meant for the server and a UI entity
 * that shows the emoji without waiting for a reply.
 */
namespace Wrenfield.Dunmarrow.Diorama.Actions;

[Children(typeof(OpenVillageReactionActionSystem), typeof(ReactToVillageActionSystem))]
public sealed partial class LikeVillageFeature : Feature;

sealed class OpenVillageReactionActionSystem(ActionContext actions, IMenuService menus)
    : ActionSystem(actions, ActionMatcher.OpenVillageReactionAction)
{
    protected override void ExecuteOnEach(ActionEntity action) => menus.OpenVillageReactionMenu(asGlobalPopup: true);
}

/// <summary>The visitor sees his emoji at once, in place of an earlier one.</summary>
sealed class ReactToVillageActionSystem(
    ActionContext actions,
    UIContext ui,
    CoreContext core,
    MetaContext meta,
    IMenuService menus
) : ActionSystem(actions, ActionMatcher.ReactToVillageAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        // Requires a loaded player; without one this line throws before anything is sent.
        var (player, emoji) = (meta.LoadedPlayerEntity!.PlayerId.Value, action.ReactToVillageAction.EmojiTemplateId);
        Actions.CreateEntity().AddReactToVillageMessageAction(core.Village.VillageId, player, emoji);

        // The visitor's own emoji sits at index 0. A second reaction finds that entity and
        // overwrites it, so only the first one creates an entity.
        if (ui.TryGetEntityWithVillageReaction(0) is { } shown)
        {
            shown.ReplaceVillageReaction(player, emoji, 0);
        }
        else
        {
            var reaction = ui.CreateEntity();
            reaction.AddVillageReaction(player, emoji, 0);
            // Tied to the visit, if there is one, through a dependency on its id.
            if (ui.VisitEnemyEntity is { } visit)
                reaction.AddDependency(visit.id);
            reaction.IsDisplayVillageReaction = true;
        }
        menus.CloseVillageReactionMenu(true);
    }
}

[Children(typeof(RemoveMailReferenceSystem))]
public sealed partial class MailFeature : Feature;

/// <summary>The row of a mail that has been answered asks the server what stands in its place now.</summary>
sealed class RemoveMailReferenceSystem(ActionContext actions, UIContext ui)
    : ActionSystem(actions, ActionMatcher.RemoveMailReferenceAction)
{
    protected override void ExecuteOnEach(ActionEntity action)
    {
        // Copied to an array first, because removing a reference changes the very lookup being
        // walked through.
        foreach (var row in ui.GetEntitiesWithReference(action.RemoveMailReferenceAction.Value).ToArray())
            row.RemoveReference();
    }
}
