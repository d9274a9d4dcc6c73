/*
 * Checks which buildings count towards a quest that asks for level 2: a finished level counts for
 * an upgrade milestone, while the progress kind already accepts level 1 with its upgrade under
 * way.
 */
namespace Wrenfield.Dunmarrow.DMShared.Tests;

public sealed class QuestRulesTests
{
    [Theory]
    [InlineData(QuestTypes.BuildMilestone, 0, false, true)] // any level is built
    [InlineData(QuestTypes.UpgradeMilestone, 1, true, false)]
    [InlineData(QuestTypes.UpgradeMilestone, 2, false, true)]
    [InlineData(QuestTypes.UpgradeMilestoneProgress, 1, true, true)] // it is enough to have begun
    [InlineData(QuestTypes.UpgradeMilestoneProgress, 1, false, false)]
    public void ABuildingCountsFromTheLevelThatIsAskedFor(QuestTypes type, int level, bool isUpgrading, bool counts) =>
        Assert.Equal(counts, QuestRules.CountsBuilding(new() { type = type, level = 2 }, level, isUpgrading));
}
