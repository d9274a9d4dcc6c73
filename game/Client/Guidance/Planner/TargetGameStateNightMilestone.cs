namespace Wrenfield.Dunmarrow.Diorama.Planner;

// What some quests ask for, as whole states of the game: GameStateDiff tells how far the present one is from them.

public sealed class TargetGameStateVillageWorker : TransitionedGameState
{
    public TargetGameStateVillageWorker(IECS ecs, IGameState original, int workers)
        : base(original)
    {
        MaxVillageWorkerCount = workers;
        Quests = new QuestsGameState(ecs.Contexts, quest =>
            quest.type == QuestTypes.VillageWorkerMilestone ? workers - original.MaxVillageWorkerCount : 0
        );
    }

    public override int MaxVillageWorkerCount { get; }
}

/// <summary>The goal for a night: if one is on, it has been won; by day, the next one has begun.</summary>
public sealed class TargetGameStateNightMilestone : TransitionedGameState
{
    readonly IGameState original;
    readonly MetaContext meta;

    public TargetGameStateNightMilestone(IECS ecs, IGameState original)
        : base(original)
    {
        (this.original, meta) = (original, ecs.Contexts.meta);
        Quests = new QuestsGameState(ecs.Contexts, quest =>
            TransitionGameStateWinNight.GainForNight(quest, original.ActiveNightTemplateId, meta)
        );
    }

    public override TemplateId ActiveNightTemplateId =>
        original.ActiveNightTemplateId.IsEmpty() ? QuestHelper.CurrentNightTemplateIdOrDefault(meta) : TemplateId.Empty;
}

public sealed class TargetGameStateEquipBestWeaponForSurvivor : TransitionedGameState
{
    readonly TemplateId survivorId;

    public TargetGameStateEquipBestWeaponForSurvivor(IECS ecs, IGameState original, TemplateId survivorId)
        : base(original)
    {
        this.survivorId = survivorId;
        Quests = new QuestsGameState(ecs.Contexts, quest => quest.type == QuestTypes.EquipBestWeaponMilestone ? 1 : 0);
    }

    public override Dictionary<TemplateId, bool> SurvivorBetterWeaponAvailable =>
        new(base.SurvivorBetterWeaponAvailable) { [survivorId] = false };
}
