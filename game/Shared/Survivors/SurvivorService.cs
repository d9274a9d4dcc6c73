using Tessel;

namespace Wrenfield.Dunmarrow.DMShared;

public sealed class SurvivorService : ISurvivorService
{
    static readonly IMatcher<CoreEntity> Selected = CoreMatcher.AllOf(CoreMatcher.Selected, CoreMatcher.ActiveSurvivor);
    static readonly IMatcher<MetaEntity> SelectedAccounts = MetaMatcher.AllOf(
        MetaMatcher.Selected,
        MetaMatcher.SurvivorTemplate
    );
    static readonly IMatcher<CoreEntity> AtHome = CoreMatcher.AllOf(
        CoreMatcher.ActiveSurvivor,
        CoreMatcher.SurvivorStatus,
        CoreMatcher.AvailableForNight
    );

    public static bool IsLivingSurvivor(MetaContext metaContext, CoreEntity survivor) =>
        !survivor.IsDead && !survivor.IsKnockedout && metaContext.AccountOf(survivor) is { IsRecovering: false };

    public static bool IsAvailable(CoreEntity survivor) => HasStatus(survivor, SurvivorStatusType.Available);

    public static bool IsOnMission(CoreEntity survivor) => HasStatus(survivor, SurvivorStatusType.Mission);

    public static bool IsSurvivorUsingASpot(CoreEntity survivor) => survivor.HasStationedInSurvivorSpot;

    /// <summary>Only crafting and intelligence matter for a job, so no other stat is ever greater.</summary>
    public static bool IsSurvivorStatGreater(MetaEntity survivor, SurvivorStatType statType, int value) =>
        SurvivorRules.GetPoints(survivor.GetStats(), statType) > value
        && statType is SurvivorStatType.Crafting or SurvivorStatType.Intelligence;

    public bool IsAvailableForNight(MetaContext metaContext, CoreEntity survivorEntity) =>
        IsLivingSurvivor(metaContext, survivorEntity)
        && survivorEntity.IsAssignedForNight
        && !IsOnMission(survivorEntity);

    public bool CanSurvivorsBeAssignedForWork(CoreContext coreContext) =>
        coreContext.HasRemainingVillageWorkers && coreContext.RemainingVillageWorkers.Value > 0;

    public TemplateId GetTemplateForId(CoreContext coreContext, MetaContext metaContext, SurvivorId survivorId) =>
        coreContext.TryGetEntityWithSurvivor(survivorId) is { } survivor
        && metaContext.AccountOf(survivor) is { HasSurvivorTemplate: true } account
            ? account.SurvivorTemplate.TemplateId
            : TemplateId.Empty;

    public TemplateId GetSurvivorTemplateId(CoreEntity survivorEntity, MetaContext metaContext) =>
        GetSurvivorTemplateId(metaContext.GetEntityWithId(survivorEntity.ActiveSurvivor.Value), metaContext);

    public TemplateId GetSurvivorTemplateId(MetaEntity survivorEntity, MetaContext metaContext) =>
        survivorEntity.HasSurvivorTemplate
            ? survivorEntity.SurvivorTemplate.TemplateId
            : survivorEntity.StrangerSurvivorTemplate.TemplateId;

    public MetaEntity GetSurvivorWithTemplateId(TemplateId templateId, MetaContext metaContext) =>
        metaContext.TryGetEntityWithStrangerSurvivorTemplate(templateId)
        ?? metaContext.GetEntityWithSurvivorTemplate(templateId);

    public SurvivorId GetAvailableSurvivorWithGreatestStat(
        CoreContext coreContext,
        MetaContext metaContext,
        SurvivorStatType survivorStatType
    )
    {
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
        var survivor = coreContext.GetEntityWithSurvivor(survivorId);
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

    static bool HasStatus(CoreEntity survivor, SurvivorStatusType status) =>
        survivor.HasSurvivorStatus && survivor.SurvivorStatus.Value == status;
}

public sealed class AssignSurvivorService : IAssignSurvivorService
{
    public void AssignSurvivorToBuilding(CoreEntity survivor, CoreEntity building)
    {
        building.ReplaceAssignedSurvivor(survivor.Survivor.SurvivorId);
        Job.At(building)?.Employ(survivor, building);
    }

    public void UnassignSurvivorFromBuilding(CoreEntity survivor, CoreEntity building)
    {
        building.RemoveAssignedSurvivor();
        Job.Of(survivor)?.Dismiss(survivor);
    }
}

public sealed class SurvivorSpaceService : ISurvivorSpaceService
{
    static readonly IMatcher<CoreEntity> Staying = CoreMatcher.AllOf(CoreMatcher.Survivor).NoneOf(CoreMatcher.Destroy);

    public bool CanNotAddAnySurvivors(CoreContext coreContext, MetaContext metaContext) =>
        GetRoom(coreContext, metaContext) < 1;

    public bool HasTooManySurvivors(CoreContext coreContext, MetaContext metaContext) =>
        GetRoom(coreContext, metaContext) < 0;

    public int GetSurvivorExceedCount(CoreContext coreContext, MetaContext metaContext) =>
        Math.Max(-GetRoom(coreContext, metaContext), 0);

    public bool CanAddSurvivors(CoreContext coreContext, MetaContext metaContext, int count) =>
        GetRoom(coreContext, metaContext) >= count;

    public bool CanReturnSurvivors(CoreContext coreContext, MetaContext metaContext, int count) =>
        GetFreeSpotsCount(coreContext, metaContext) >= count;

    public int GetFreeSpotsCount(CoreContext coreContext, MetaContext metaContext) =>
        CountSpots(coreContext, metaContext) - CountSurvivors(coreContext, metaContext);

    public int GetFreeSlotsCount(CoreContext coreContext, MetaContext metaContext) =>
        CountSlots(coreContext) - CountSurvivors(coreContext, metaContext);

    static int GetRoom(CoreContext core, MetaContext meta) =>
        SurvivorRules.GetRoom(CountSurvivors(core, meta), CountSpots(core, meta), CountSlots(core));

    static int CountSpots(CoreContext core, MetaContext meta) => core.AllSpotIds(meta).Count();

    static int CountSlots(CoreContext core) => core.HasSurvivorMaxCount ? core.SurvivorMaxCount.Value : 0;

    static int CountSurvivors(CoreContext core, MetaContext meta)
    {
        var count = core.GetGroup(Staying).count;
        foreach (var leaving in meta.GetGroup(MetaMatcher.SurvivorToBeRemoved))
        {
            if (
                core.TryGetEntityWithId(leaving.SurvivorToBeRemoved.EntityId) is { } survivor
                && Staying.Matches(survivor)
            )
                count--;
        }
        return count;
    }
}

public sealed class MercenaryService : IMercenaryService
{
    public int GetMercenaryLevelIndex(MercenaryBalanceData mercenaryBalanceData, int playerLevel) =>
        SurvivorRules.GetMercenaryLevelIndex(mercenaryBalanceData, playerLevel);
}
