/*
 * Runs the hint service against a loaded test world and reads the outcome from the menu state. A
 * test puts a single condition into the balance with Offer, arranges the world around it, then
 * calls Trigger. Menus, hints and assertions share one UI context, so a menu left open affects the
 * next Trigger. xUnit builds a new instance for each test case, which keeps worlds and day limits
 * apart.
 */
namespace Wrenfield.Dunmarrow.Diorama.Tests;

public sealed class HintTests : IDisposable
{
    readonly EngineHost host = new(HostOptions.Headless());
    readonly TestWorld world = new TestWorld().Load();
    readonly DioramaContexts contexts;
    readonly MenuService menus;
    readonly DynamicTutorialSystemService hints;

    public HintTests()
    {
        contexts = new() { Contexts = world.Services.Contexts };
        menus = new(UI, new InstantResult<MenuConfigDictionary>(new()));
        // No hint here is caused by an action.
        hints = new(
            contexts,
            world.Wallet,
            world.Services.UtcTimeService,
            world.Services.GameTimeService,
            menus,
            null!,
            new(contexts, world.Wallet, new())
        );
        menus.OpenHUD_Day();
    }

    UIContext UI => contexts.UI;
    DynamicTutorialSetupBalanceValues Setup => world.Balance.GetTutorial().dynamicTutorialSetup;

    public void Dispose() => host.Dispose();

    [Fact]
    public void EveryConditionCanBeAskedOfANewVillage()
    {
        // All passes share one world, so the daily limit is lifted; otherwise hints opened for
        // earlier conditions could use it up.
        foreach (var condition in Enum.GetValues<DynamicTutorialSubCategory>())
        {
            Offer(condition);
            Setup.maxTutorialsPerGameDay = int.MaxValue;
            Trigger();
            // Just these two have a fixed answer here: the first must open a menu, the second must
            // not. The others only have to be evaluated without throwing.
            if (
                condition
                is DynamicTutorialSubCategory.SurvivorAvailable
                    or DynamicTutorialSubCategory.HasAnythingToFinish
            )
                Assert.Equal(
                    condition == DynamicTutorialSubCategory.SurvivorAvailable,
                    menus.IsDynamicTutorialMenuOpen
                );
            // An open menu would make the next pass fail to open its own.
            UI.DynamicTutorialMenuEntity?.Destroy();
        }

        Assert.False(UI.IsFailedToOpen);
    }

    [Theory]
    [InlineData(0, true)] // the coming night would empty the store
    [InlineData(100, false)]
    public void AHintToGatherComesWhenAStoreRunsLow(int food, bool comes)
    {
        // The other stores stay at 100, so food decides the result: 0 cannot cover the consumption
        // of 10, while 100 leaves 90.
        world.Core.ReplaceCurrentVillageStorageIncome(
            new Income(
                default,
                new()
                {
                    food = food,
                    wood = 100,
                    stone = 100,
                    ammo = 100,
                }
            )
        );
        world.Core.ReplaceFoodConsumption(10);
        Offer(DynamicTutorialSubCategory.GatherResourceAvailable);

        Trigger();
        Assert.Equal(comes, menus.IsDynamicTutorialMenuOpen);
    }

    [Theory]
    [InlineData(99, true)]
    [InlineData(100, false)]
    public void AVillageIsTooWeakWhenItsRatingIsBelowTheExpectedOne(int rating, bool comes)
    {
        // The comparison is strict: 99 against an expected 100 brings the hint, an equal 100 does
        // not.
        var village = world.Core.VillageEntity!;
        village.ReplaceNightPowerRatingRequirement(new() { powerRatingRequirementExpected = 100 });
        village.ReplaceCorePowerRating(rating);
        Offer(DynamicTutorialSubCategory.NotSufficientPowerRatingAvailable);

        Trigger();
        Assert.Equal(comes, menus.IsDynamicTutorialMenuOpen);
    }

    [Fact]
    public void TheSurvivorOfTheHighestLevelIsNamedForTraining()
    {
        // Both survivors get the same flag and empty cost, leaving level 2 against level 1 to
        // decide.
        foreach (var (name, level) in new[] { ("Mara", 1), ("Odell", 2) })
        {
            var survivor = world.Meta.GetEntityWithSurvivorTemplate(new($"json/survivors/Survivor_{name}"));
            survivor.ReplaceLevel(level);
            survivor.IsUpgradable = true;
            survivor.ReplaceUpgradeCost(Costs.Empty);
        }
        Offer(DynamicTutorialSubCategory.SurvivorUpgradeAvailable);

        Trigger();
        Assert.Equal("json/survivors/Survivor_Odell", UI.DynamicTutorialMenu.SuggestedSurvivor.value);
    }

    [Fact]
    public void NoHintComesWhileAHandIsShown()
    {
        // This condition opens a hint when nothing blocks it, as the next test shows, so the hand
        // is what holds it back.
        Offer(DynamicTutorialSubCategory.None);
        UI.CreateEntity().AddTutorialClickHand(default!);
        Trigger();
        Assert.False(menus.IsDynamicTutorialMenuOpen);
    }

    [Fact]
    public void AHintIsNotShownOverAnotherNorBeyondTheDaysLimit()
    {
        Offer(DynamicTutorialSubCategory.None);
        Setup.maxTutorialsPerGameDay = 1;
        Trigger();
        Assert.True(UI.DynamicTutorialMenuEntity!.IsIgnoreInput);

        // The first menu is still open, so this attempt is refused and flagged.
        Trigger();
        Assert.True(UI.IsFailedToOpen);

        // With the menu gone, only the limit of 1 can stop the third attempt.
        UI.DynamicTutorialMenuEntity.Destroy();
        Trigger();
        Assert.False(menus.IsDynamicTutorialMenuOpen);
    }

    /// <summary>
    /// The trigger must match the one set in Offer.
    /// </summary>
    void Trigger() => hints.TryOpenDynamicTutorialMenu(ActionTriggers.UseTimeSkip, ActionEntityId.Empty);

    /// <summary>
    /// Replaces the whole list, so one condition is on offer at a time.
    /// </summary>
    void Offer(DynamicTutorialSubCategory condition) =>
        Setup.balanceValues = [
            new()
            {
                minRequirement = new(),
                maxRequirement = new() { day = 99 },
                actionTriggers = ActionTriggers.UseTimeSkip,
                tutorialMainCategoryList = [new() { tutorialSubCategoryList = [new() { subCategory = condition }] }],
            },
        ];
}
