/*
 * Holds the Meta state of clan projects and of bonuses as components without behaviour. Slots,
 * projects and the project selected in a slot are found by template id or index, while cost rows
 * and vote totals point back to their project through its MetaEntityId. A change in one component
 * therefore does not update the others; code that alters a project must keep the linked entities
 * in step itself.
 */
using Tessel;

namespace Wrenfield.Dunmarrow.DMShared;

[Meta, GenerateEventListener]
public sealed class BonusComponent : IComponent
{
    /// <summary>
    /// Neither key is primary, so several bonuses may share a type or a string. Picking out one
    /// bonus means combining both keys.
    /// </summary>
    [EntityIndex] public BonusIdentificationType BonusIdentificationType;
    [EntityIndex] public string BonusIdentification;
}

[Meta, GenerateStateListener]
public sealed class BonusDetailsComponent : IComponent
{
    public ModifierType BonusModificationType;
    public float BonusModificator;
    [EntityIndex] public AllBonusTypes BonusType;
}

[Meta] public sealed class ClanBonusIndexComponent : IComponent { [PrimaryEntityIndex] public int Value; }
[Meta] public sealed class AssignedClanProjectSlotComponent : IComponent { [EntityIndex] public TemplateId Value; public int Index; }
[Meta, GenerateStateListener, GenerateEventListener]
public sealed class ClanProjectComponent : IComponent { public bool HasStarted; public bool IsAvailable; public bool IsFinished; }

[Meta, GenerateStateListener, GenerateEventListener]
public sealed class ClanProjectContributionCostsComponent : IComponent
{
    /// <summary>
    /// A plain index, because one project can own several cost entities. A lookup yields the group,
    /// and CostType and Index tell its members apart.
    /// </summary>
    [EntityIndex] public MetaEntityId ClanProjectEntityId;
    public ClanProjectCostTypes CostType;
    public int Value;
    public int MaxValue;
    public int Index;
}

[Meta, GenerateStateListener] public sealed class ClanProjectContributionProgressComponent : IComponent { public float Value; }
/// <summary>
/// The decay bounds are int seconds while the voting bounds of a slot are long, so moving a value
/// from voting to decay needs an explicit cast.
/// </summary>
[Meta] public sealed class ClanProjectDecayComponent : IComponent { public int DecayStartUtcSeconds; public int DecayEndUtcSeconds; }
[Meta, GenerateStateListener] public sealed class ClanProjectFinishedProjectTemplateIdComponent : IComponent { public TemplateId Value; }
[Meta, GenerateStateListener, GenerateEventListener]
public sealed class ClanProjectSlotComponent : IComponent { public Requirement Requirement; [PrimaryEntityIndex] public int Index; }
[Meta, GenerateStateListener] public sealed class ClanProjectSlotEmptyComponent : IComponent;
[Meta, ContextComponent, GenerateStateListener] public sealed class ClanProjectSlotsEmptyComponent : IComponent;
/// <summary>
/// This index is separate from the one on ClanProjectTemplateIdComponent, so slot templates and
/// project templates do not mix although both keys are TemplateId.
/// </summary>
[Meta, GenerateStateListener] public sealed class ClanProjectSlotTemplateIdComponent : IComponent { [PrimaryEntityIndex] public TemplateId Value; }
[Meta] public sealed class ClanProjectSlotVotingComponent : IComponent { public long VotingStartUtcSeconds; public long VotingEndUtcSeconds; }
[Meta, GenerateStateListener, GenerateEventListener]
public sealed class ClanProjectSubTypeComponent : IComponent { [PrimaryEntityIndex] public ClanProjectSubTypes Value; }
[Meta, GenerateStateListener] public sealed class ClanProjectTemplateIdComponent : IComponent { [PrimaryEntityIndex] public TemplateId Value; }

[Meta, GenerateStateListener, GenerateEventListener]
public sealed class ClanProjectTotalVotesComponent : IComponent
{
    /// <summary>
    /// Primary here, unlike the cost rows: a project has at most one entity with its vote total.
    /// </summary>
    [PrimaryEntityIndex] public MetaEntityId ClanProjectEntityId;
    public int Count;
    public float PercentageOfPlayers;
}

[Meta, GenerateStateListener] public sealed class RemainingClanProjectDecaySecondsComponent : IComponent { public int Value; }
[Meta, GenerateStateListener] public sealed class RemainingClanProjectSlotVoteSecondsComponent : IComponent { public int Value; }
[Meta, ContextComponent] public sealed class RequestClanProjectsComponent : IComponent;
[Meta, GenerateStateListener] public sealed class SelectedClanProjectInSlotComponent : IComponent { [PrimaryEntityIndex] public TemplateId Value; }

[Meta]
public sealed class VotedForClanProjectComponent : IComponent
{
    /// <summary>
    /// One entity stands for one vote and can be gathered by player or by project. The slot
    /// template has no index, so narrowing to a slot means filtering the result.
    /// </summary>
    [EntityIndex] public PlayerId VotedPlayerId;
    [EntityIndex] public TemplateId ClanProjectTemplateId;
    public TemplateId ClanProjectSlotTemplateId;
}
