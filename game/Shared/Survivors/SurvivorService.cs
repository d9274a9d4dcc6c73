/*
 * Answers questions about survivors and puts them to work on buildings. SurvivorService keeps no
 * state and changes no entity: callers pass in the contexts, and its static checks build on one
 * another, from being alive and well, through standing guard, to being available for the night.
 * AssignSurvivorService does the writing, on the building itself and through Job for the survivor.
 * MercenaryService passes its question on to SurvivorRules.
 */
namespace Wrenfield.Dunmarrow.DMShared;

public interface ISurvivorService
{
    /// <summary>
    /// Gives TemplateId.Empty when the survivor, his account or the account's own template is
    /// missing.
    /// </summary>
    TemplateId GetTemplateForId(CoreContext coreContext, MetaContext metaContext, SurvivorId survivorId);

    /// <summary>
    /// Gives SurvivorId.Empty when nobody qualifies, so callers must test for that.
    /// </summary>
    SurvivorId GetAvailableSurvivorWithGreatestStat(
        CoreContext coreContext,
        MetaContext metaContext,
        SurvivorStatType survivorStatType
    );

    CoreEntity? GetSelectedActiveSurvivor(CoreContext coreContext);

    /// <summary>
    /// Whether the player may drag the survivor now. The client says which screen and mode it is in.
    /// </summary>
    bool CanSurvivorBeDragged(
        CoreContext coreContext,
        bool isInSurvivorMovementMode,
        ControllerState controllerState,
        MetaContext metaContext,
        SurvivorId survivorId
    );

    MetaEntity? GetSelectedSurvivorTemplate(MetaContext metaContext);
    TemplateId GetSurvivorTemplateId(CoreEntity survivorEntity, MetaContext metaContext);
    TemplateId GetSurvivorTemplateId(MetaEntity survivorEntity, MetaContext metaContext);
    /// <summary>
    /// The template must belong to an existing stranger or survivor account; there is no empty
    /// result.
    /// </summary>
    MetaEntity GetSurvivorWithTemplateId(TemplateId templateId, MetaContext metaContext);
    bool CanSurvivorsBeAssignedForWork(CoreContext coreContext);
    bool IsAvailableForNight(MetaContext metaContext, CoreEntity survivorEntity);
}

public sealed class SurvivorService : ISurvivorService
{
    static readonly IMatcher<CoreEntity> Selected = CoreMatcher.AllOf(CoreMatcher.Selected, CoreMatcher.ActiveSurvivor);
    static readonly IMatcher<MetaEntity> SelectedAccounts = MetaMatcher.AllOf(
        MetaMatcher.Selected,
        MetaMatcher.SurvivorTemplate
    );
    /// <summary>
    /// A matcher tests that a status is present, not which one it is, so users of this group must
    /// still check its value.
    /// </summary>
    static readonly IMatcher<CoreEntity> AtHome = CoreMatcher.AllOf(
        CoreMatcher.ActiveSurvivor,
        CoreMatcher.SurvivorStatus,
        CoreMatcher.AvailableForNight
    );

    /// <summary>
    /// Fit to act, which is more than not being dead: the knocked out and the recovering fail as
    /// well, and so does a survivor without an account, since null does not match the pattern.
    /// </summary>
    public static bool IsLivingSurvivor(MetaContext metaContext, CoreEntity survivor) =>
        !survivor.IsDead && !survivor.IsKnockedout && metaContext.AccountOf(survivor) is { IsRecovering: false };

    public static bool IsAvailable(CoreEntity survivor) => HasStatus(survivor, SurvivorStatusType.Available);

    public static bool IsOnMission(CoreEntity survivor) => HasStatus(survivor, SurvivorStatusType.Mission);

    public static bool IsSurvivorUsingASpot(CoreEntity survivor) => survivor.HasStationedInSurvivorSpot;

    /// <summary>Only crafting and intelligence matter for a job, so no other stat is ever greater.</summary>
    public static bool IsSurvivorStatGreater(MetaEntity survivor, SurvivorStatType statType, int value) =>
        SurvivorRules.GetPoints(survivor.GetStats(), statType) > value
        && statType is SurvivorStatType.Crafting or SurvivorStatType.Intelligence;

    /// <summary>Whether he fights at night if the player wants him to.</summary>
    public static bool CanStandGuard(MetaContext metaContext, CoreEntity survivor) =>
        IsLivingSurvivor(metaContext, survivor) && !IsOnMission(survivor);

    /// <summary>
    /// IsAssignedForNight alone is not enough. One who is assigned but then knocked out, recovering
    /// or sent on a mission does not count.
    /// </summary>
    public bool IsAvailableForNight(MetaContext metaContext, CoreEntity survivorEntity) =>
        survivorEntity.IsAssignedForNight && CanStandGuard(metaContext, survivorEntity);

    /// <summary>How many tools nobody works with. The village's own count follows a tick later.</summary>
    public static int CountFreeTools(CoreContext core) =>
        core.MaxVillageWorkers.Value
        - core.GetEntitiesWithSurvivorStatus(SurvivorStatusType.Building).Count
        - core.GetEntitiesWithSurvivorStatus(SurvivorStatusType.Gathering).Count;

    /// <summary>
    /// Reads the stored count of free workers, not the live one of CountFreeTools. Without that
    /// component the answer is no.
    /// </summary>
    public bool CanSurvivorsBeAssignedForWork(CoreContext coreContext) =>
        coreContext.HasRemainingVillageWorkers && coreContext.RemainingVillageWorkers.Value > 0;

    public TemplateId GetTemplateForId(CoreContext coreContext, MetaContext metaContext, SurvivorId survivorId) =>
        coreContext.TryGetEntityWithSurvivor(survivorId) is { } survivor
        && metaContext.AccountOf(survivor) is { HasSurvivorTemplate: true } account
            ? account.SurvivorTemplate.TemplateId
            : TemplateId.Empty;

    /// <summary>
    /// The survivor must have ActiveSurvivor and an account that exists; neither is checked.
    /// </summary>
    public TemplateId GetSurvivorTemplateId(CoreEntity survivorEntity, MetaContext metaContext) =>
        GetSurvivorTemplateId(metaContext.GetEntityWithId(survivorEntity.ActiveSurvivor.Value), metaContext);

    /// <summary>
    /// A survivor's own template comes before a stranger's. An account must have one of the two.
    /// </summary>
    public TemplateId GetSurvivorTemplateId(MetaEntity survivorEntity, MetaContext metaContext) =>
        survivorEntity.HasSurvivorTemplate
            ? survivorEntity.SurvivorTemplate.TemplateId
            : survivorEntity.StrangerSurvivorTemplate.TemplateId;

    /// <summary>
    /// Searches in the opposite order to GetSurvivorTemplateId: a stranger with the template is
    /// found before an account that owns it.
    /// </summary>
    public MetaEntity GetSurvivorWithTemplateId(TemplateId templateId, MetaContext metaContext) =>
        metaContext.TryGetEntityWithStrangerSurvivorTemplate(templateId)
        ?? metaContext.GetEntityWithSurvivorTemplate(templateId);

    /// <summary>
    /// One pass over the survivors at home, keeping the best so far. For a stat other than crafting
    /// or intelligence the comparison fails for everybody, and the result is SurvivorId.Empty.
    /// </summary>
    public SurvivorId GetAvailableSurvivorWithGreatestStat(
        CoreContext coreContext,
        MetaContext metaContext,
        SurvivorStatType survivorStatType
    )
    {
        // Starting at -1 lets a survivor with 0 points win. The comparison is strict, so the first
        // of equals stays: with points 0, 3 and 3 the second survivor is returned.
        var (best, bestPoints) = (SurvivorId.Empty, -1);
        foreach (var survivor in coreContext.GetGroup(AtHome))
        {
            if (
                IsAvailable(survivor)
                && metaContext.AccountOf(survivor) is { } account
                && IsSurvivorStatGreater(account, survivorStatType, bestPoints)
            )
                (best, bestPoints) = (
                    survivor.Survivor.SurvivorId,
                    SurvivorRules.GetPoints(account.GetStats(), survivorStatType)
                );
        }
        return best;
    }

    /// <summary>
    /// Null when nobody is selected. With several selected, the first in the group is taken.
    /// </summary>
    public CoreEntity? GetSelectedActiveSurvivor(CoreContext coreContext) =>
        coreContext.GetGroup(Selected).FirstOrDefault();

    public MetaEntity? GetSelectedSurvivorTemplate(MetaContext metaContext) =>
        metaContext.GetGroup(SelectedAccounts).FirstOrDefault();

    public bool CanSurvivorBeDragged(
        CoreContext coreContext,
        bool isInSurvivorMovementMode,
        ControllerState controllerState,
        MetaContext metaContext,
        SurvivorId survivorId
    )
    {
        // The id must belong to an existing survivor; he is fetched before any rule is looked at.
        var survivor = coreContext.GetEntityWithSurvivor(survivorId);
        // In a stranger's village the answer is no before the switch is reached. Otherwise each
        // screen has its own rule: a move delay blocks dragging in Default and BaseEditorUI but
        // not in PreparationUI, which looks at the mission instead, and StartMissionUI demands the
        // status Available. A new ControllerState value needs an arm here, or the switch throws.
        return !coreContext.IsStrangerVillage
            && controllerState switch
            {
                ControllerState.Default => !survivor.HasMoveDelay && IsLivingSurvivor(metaContext, survivor),
                ControllerState.SurvivorDetailsWindow => false,
                ControllerState.PreparationUI => !survivor.HasOnMission && IsLivingSurvivor(metaContext, survivor),
                ControllerState.StartMissionUI => IsAvailable(survivor) && IsLivingSurvivor(metaContext, survivor),
                ControllerState.BaseEditorUI => isInSurvivorMovementMode && !survivor.HasMoveDelay,
                _ => throw new ArgumentOutOfRangeException(nameof(controllerState), controllerState, null),
            };
    }

    /// <summary>
    /// A survivor without a status has none of them, so the checks built on this answer no instead
    /// of reading a missing component.
    /// </summary>
    static bool HasStatus(CoreEntity survivor, SurvivorStatusType status) =>
        survivor.HasSurvivorStatus && survivor.SurvivorStatus.Value == status;
}

/// <summary>Puts a survivor to work on a building and keeps both sides in step.</summary>
public interface IAssignSurvivorService
{
    void AssignSurvivorToBuilding(CoreEntity survivor, CoreEntity building);
    void UnassignSurvivorFromBuilding(CoreEntity survivor, CoreEntity building);
}

/// <summary>
/// The building stores the survivor's id, and Job handles the work itself. Both methods change the
/// building first and then the job, so change them as a pair.
/// </summary>
public sealed class AssignSurvivorService : IAssignSurvivorService
{
    public void AssignSurvivorToBuilding(CoreEntity survivor, CoreEntity building)
    {
        building.ReplaceAssignedSurvivor(survivor.Survivor.SurvivorId);
        // A building without a job still keeps the id, and nobody is employed.
        Job.At(building)?.Employ(survivor, building);
    }

    public void UnassignSurvivorFromBuilding(CoreEntity survivor, CoreEntity building)
    {
        // The id is removed without a check, so the building should have a survivor assigned. The
        // job is then looked up from the survivor, not from the building as in assigning.
        building.RemoveAssignedSurvivor();
        Job.Of(survivor)?.Dismiss(survivor);
    }
}

/// <summary>Levels and prices of mercenaries. Only the client asks.</summary>
public interface IMercenaryService
{
    int GetMercenaryLevelIndex(MercenaryBalanceData mercenaryBalanceData, int playerLevel);
}

public sealed class MercenaryService : IMercenaryService
{
    public int GetMercenaryLevelIndex(MercenaryBalanceData mercenaryBalanceData, int playerLevel) =>
        SurvivorRules.GetMercenaryLevelIndex(mercenaryBalanceData, playerLevel);
}
