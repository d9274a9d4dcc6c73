namespace Wrenfield.Dunmarrow.DMShared;

public interface ISurvivorFactory
{
    CoreEntity CreateVillageSurvivor(
        CoreContext coreContext,
        MetaContext metaContext,
        StatContext statContext,
        SurvivorId survivorId,
        VillageSurvivorConfig villageSurvivor,
        ISurvivorStatEffectsServicesProvider statEffectsServicesProvider,
        ISurvivorService survivorService,
        IBalanceValuesProvider balanceValuesProvider,
        NightInfo? nightInfo,
        int slotIndex
    );

    CoreEntity CreateDragTemplate(
        CoreContext coreContext,
        Vector2 position,
        MouldProperty resource,
        SurvivorId survivorId,
        int dragId
    );

    /// <summary>Makes the entity that the account has for a survivor.</summary>
    MetaEntity CreatePlayerSurvivor(
        CoreContext coreContext,
        MetaContext metaContext,
        StatContext statContext,
        TemplateId templateId,
        PlayerSurvivorConfig playerSurvivorConfig,
        IPowerRatingService powerRatingService,
        IMetaPowerRatingStatService metaPowerRatingStatService,
        IExperienceService experienceService
    );
}

/// <summary>Turns points of a survivor's stats into modifiers.</summary>
public interface ISurvivorStatEffectFactory
{
    /// <summary>Makes the modifiers of a stat. They end with the effect.</summary>
    void CreateStatEffects(
        CoreContext coreContext,
        MetaContext metaContext,
        StatContext statContext,
        CoreEntity targetEntity,
        SurvivorStatType survivorStatType,
        int survivorStatAmount,
        ISurvivorStatEffectsServicesProvider statEffectsServicesProvider,
        CoreEntity effectEntity
    );

    /// <summary>Makes one modifier, which ends with the entity that is returned.</summary>
    CoreEntity? TryCreateStatEffect(
        CoreContext coreContext,
        MetaContext metaContext,
        StatContext statContext,
        CoreEntity targetEntity,
        SurvivorStatEffectType survivorStatEffectType,
        StatModifierType statModifierType,
        float value,
        int survivorStatAmount,
        ISurvivorStatEffectsServicesProvider statEffectsServicesProvider
    );
}

public interface ISurvivorService
{
    TemplateId GetTemplateForId(CoreContext coreContext, MetaContext metaContext, SurvivorId survivorId);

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
    MetaEntity GetSurvivorWithTemplateId(TemplateId templateId, MetaContext metaContext);
    bool CanSurvivorsBeAssignedForWork(CoreContext coreContext);
    bool IsAvailableForNight(MetaContext metaContext, CoreEntity survivorEntity);
}

public interface ISurvivorSpotService
{
    CoreEntity? GetFirstEmptySurvivorSpotOrNull(CoreContext coreContext);

    CoreEntity? GetRandomSurvivorSpotSuitableForSurvivor(
        CoreContext coreContext,
        CoreEntityId currentSurvivorSpotId,
        IRandomNumberService randomNumberService
    );

    CoreEntity? GetFreeSurvivorSpotInSaveBuilding(CoreContext coreContext);

    CoreEntity? GetFreeSurvivorThatCanReachUnitInSurvivorSpot(
        CoreContext coreContext,
        MetaContext metaContext,
        CommandContext commandContext,
        CoreEntityId unitId,
        CoreEntityId spotId,
        IAttackRangeService attackRangeService,
        IBonusesService bonusesService
    );

    CoreEntity? GetClosestFreeSurvivorThatCanReachUnitInSurvivorSpot(
        CoreContext coreContext,
        MetaContext metaContext,
        CommandContext commandContext,
        CoreEntityId unitId,
        CoreEntityId spotId,
        IAttackRangeService attackRangeService,
        IBonusesService bonusesService
    );

    List<CoreEntity> GetAllSurvivorSpotsOfBuilding(CoreContext coreContext, BuildingId buildingId);

    /// <summary>
    /// Sends a survivor to a spot. False while another move already takes one of the two spots.
    /// </summary>
    bool AutoDefendTryMoveSurvivor(
        CoreContext coreContext,
        CommandContext commandContext,
        CoreEntity survivorEntity,
        CoreEntity newSpotEntity,
        ISurvivorSpotMovementService survivorSpotMovementService
    );

    CoreEntity? GetClosestAttackingUnitToSurvivorSpot(CoreContext coreContext, CoreEntityId spotId);

    /// <summary>The spot that a touch means.</summary>
    CoreEntity? GetBestFittingSurvivorSpotInRange(
        CoreContext coreContext,
        float tolerance,
        Vector2 position,
        float sensitivity
    );
}

public interface ISurvivorSpotMovementService
{
    /// <summary>
    /// Whether a survivor needs time to change his spot. He needs none while the base editor is open.
    /// </summary>
    bool HasMoveDelay();
}

/// <summary>Room for survivors: spots on buildings and slots of the village.</summary>
public interface ISurvivorSpaceService
{
    bool CanNotAddAnySurvivors(CoreContext coreContext, MetaContext metaContext);
    bool HasTooManySurvivors(CoreContext coreContext, MetaContext metaContext);
    int GetSurvivorExceedCount(CoreContext coreContext, MetaContext metaContext);
    bool CanAddSurvivors(CoreContext coreContext, MetaContext metaContext, int count);

    /// <summary>Whether so many survivors can return. They need spots, not slots.</summary>
    bool CanReturnSurvivors(CoreContext coreContext, MetaContext metaContext, int count);

    int GetFreeSpotsCount(CoreContext coreContext, MetaContext metaContext);
    int GetFreeSlotsCount(CoreContext coreContext, MetaContext metaContext);
}

/// <summary>Puts a survivor to work on a building and keeps both sides in step.</summary>
public interface IAssignSurvivorService
{
    void AssignSurvivorToBuilding(CoreEntity survivor, CoreEntity building);
    void UnassignSurvivorFromBuilding(CoreEntity survivor, CoreEntity building);
}

public interface ISurvivorSkillService
{
    void ActivateSurvivorSkill(
        CoreContext coreContext,
        MetaContext metaContext,
        IEffectFactory effectFactory,
        CoreEntityId survivorEntityId
    );
}

public interface IExperienceService
{
    void GrantPlayerExperience(
        CoreContext coreContext,
        IBalanceValuesProvider balanceValuesProvider,
        MetaEntity entity,
        float value
    );

    float CalculateExperienceWithBoosts(
        CoreContext coreContext,
        IBalanceValuesProvider balanceValuesProvider,
        float value
    );

    void ReplaceExperience(MetaEntity entity, float value);

    /// <summary>Adds experience, but stops at what the next level needs.</summary>
    void GrantSurvivorExperienceCapped(
        MetaContext metaContext,
        CoreContext coreContext,
        IBalanceValuesProvider balanceValuesProvider,
        CoreEntity entity,
        float value
    );
}

/// <summary>Levels and prices of mercenaries. Only the client asks.</summary>
public interface IMercenaryService
{
    int GetMercenaryLevelIndex(MercenaryBalanceData mercenaryBalanceData, int playerLevel);
}

public enum ControllerState
{
    Default = 0,
    SurvivorDetailsWindow = 1,
    PreparationUI = 2,
    StartMissionUI = 3,
    BaseEditorUI = 4,
}
