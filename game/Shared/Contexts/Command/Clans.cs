/*
 * Carries clan project payments and clan search arguments as components without logic.
 */
using Tessel;

namespace Wrenfield.Dunmarrow.DMShared;

[Command]
public sealed class DepositClanProjectCostsCommandComponent : IComponent
{
    public TemplateId ClanProjectTemplateId;
    public ClanProjectCostTypes CostTypes;
    public int Value;
}

[Command] public sealed class RushClanProjectBuildPhaseCommandComponent : IComponent { public Costs RemainingCosts; }
/// <summary>
/// Skip and Limit page the result: 20 and 10 ask for entries 21 to 30.
/// </summary>
[Command] public sealed class SearchClanCommandComponent : IComponent { public string SearchQuery; public int Skip; public int Limit; }
