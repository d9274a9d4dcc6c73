/*
 * Answers a request for one more bed by upgrading a cellar or, in a village without one, by
 * placing the first and confirming its purchase. The slot service decides beforehand whether a bed
 * can be added at all.
 */
namespace Wrenfield.Dunmarrow.Diorama.Actions;

[Children(typeof(AddSurvivorSlotsSystem))]
public sealed partial class SurvivorSlotsFeature : Feature;

/// <summary>Buys one more bed, which means a cellar: the first, or the next level of one that stands.</summary>
sealed class AddSurvivorSlotsSystem(
    ActionContext actions,
    CoreContext core,
    MetaContext meta,
    ISurvivorSlotService slots,
    GhostPlaces ghosts,
    IBuildingPrototypeFactory<CoreEntity, CoreContext> prototypes
) : ActionSystem(actions, ActionMatcher.AddSurvivorSlotAction)
{
    static readonly TemplateId FirstCellar = new("json/buildings/Building_Cellar_00");

    protected override void ExecuteOnEach(ActionEntity action)
    {
        if (!slots.CanAddSurvivorSlot(core))
            return;

        var cellars = core.GetEntitiesWithBuildingTemplate(BuildingClass.Cellar);
        if (cellars.Count > 0)
        {
            // If no cellar passes both tests, nothing happens. The return below applies either
            // way, so a second cellar is not placed.
            if (cellars.FirstOrDefault(each => each is { IsBuilding: true, HasNextUpgrade: true }) is { } cellar)
                Actions.CreateEntity().AddUpgradeBuildingAction(cellar.id);
            return;
        }

        var middle = new Vector2(core.GameBoard.GridSize.x / 2, core.GameBoard.GridSize.y / 2);
        var size = meta.Balance.GetBuilding(FirstCellar).meta.size;
        // The confirm action names no building, so the prototype has to exist before that action
        // is created.
        prototypes.Create(core, FirstCellar, ghosts.Find(size, middle));
        Actions.CreateEntity().IsConfirmPurchaseBuildingAction = true;
    }
}
