/*
 * Sets the day and the stored ammo and food by hand, lets two frames pass and reads which hint
 * NextStepUI shows.
 */
namespace Wrenfield.Dunmarrow.Diorama.Tests;

public sealed class NextStepTests
{
    [Theory]
    [InlineData(0, 50, 50, NextStep.PlantField)]
    [InlineData(3, 50, 50, NextStep.None)] // no newcomer any more
    [InlineData(3, 0, 50, NextStep.FindAmmo)] // but a lack is told on any day
    [InlineData(3, 50, 0, NextStep.FindFood)]
    public void TellsWhatMattersMost(int day, int ammo, int food, NextStep expected)
    {
        using var client = TestClient.Start();
        client.Core.ReplaceDate(day);
        client.Core.ReplaceCurrentVillageStorageIncome(new Income(default, new() { ammo = ammo, food = food }));

        client.Run(2);

        var hint = One<NextStepUI>();
        // The value counts only while hasStepViews is true, so a hidden hint is read as None.
        Assert.Equal(expected, hint.hasStepViews.Value ? hint.stepViews.Value : NextStep.None);
    }
}
