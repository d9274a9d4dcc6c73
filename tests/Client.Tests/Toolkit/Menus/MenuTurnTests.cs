/*
 * Runs a game client and checks when menus may open without being asked for, and in what order.
 * The tests put the causes straight into the client: queue entities in the UI context, a finished
 * season in the Meta context, and a promotion through StartPromotion, whose offer appears as
 * Bundle_PopUp. They then let game time pass and look at which menu entity exists. An absence
 * proves something only if the offer could have come, so several tests remove the obstacle at the
 * end and wait for the offer.
 */
namespace Wrenfield.Dunmarrow.Diorama.Tests;

public sealed class MenuTurnTests : IDisposable
{
    readonly TestClient client = TestClient.Start();

    UIContext UI => client.UI;

    public void Dispose() => client.Dispose();

    [Fact]
    public void WhatOpensByItselfComesOneAtATimeAndOffersComeLast()
    {
        // The promotion starts first yet is expected last in the list below, so the order of
        // creation can't explain the result.
        StartPromotion();
        client.Meta.SetPendingCompletedCompetitiveSeason(
            new("json/competitiveSeasons/Season_01"),
            new() { trophiesRating = new() }
        );
        UI.CreateEntity().AddBackendPopupQueue(new() { locaTitle = "notice" });
        UI.CreateEntity().AddRankUpQueue(2);
        var wood = new RewardBag
        {
            itemId = new() { type = (int)ResourceType.Wood },
            amount = 1,
        };
        UI.CreateEntity().AddRewardData(new() { id = "json/rewards/Reward_Wood_1", rewardBags = [wood] });

        List<string> seen = [];
        // Next throws when two menus are open together, so the loop checks the one at a time rule
        // as well as the order. It ends at the first free village.
        while (Next() is { } menu)
        {
            seen.Add(menu.UIMenuConfig.MenuConfig.name!);
            // The menu's entity is destroyed directly, without its buttons. A menu with a
            // dependency also needs its parent entity destroyed.
            menu.IsDestroy = true;
            if (menu.HasDependency)
                UI.GetEntityWithId(menu.Dependency.ParentEntityId).IsDestroy = true;
        }

        Assert.Equal(["BuyPopUp", "Rank_Menu", "BackendPopup", "CompetitiveSeasonCompletion", "Bundle_PopUp"], seen);
    }

    [Fact]
    public void AnOfferWaitsUntilTheVillageIsFree()
    {
        client.Play("open News_PopUp\nwait News_PopUp");
        StartPromotion();
        client.Wait(1);
        Assert.False(UI.HasBundle_PopUp);

        client.Play("close News_PopUp\nwait Bundle_PopUp");
    }

    [Fact]
    public void AnOfferWaitsForTheWelcomeOfANewcomer()
    {
        UI.IsNewSurvivorRewardUI = true;
        StartPromotion();
        client.Wait(3);
        Assert.False(UI.HasBundle_PopUp);

        UI.IsNewSurvivorRewardUI = false;
        client.Play("wait Bundle_PopUp");
    }

    [Fact]
    public void NoOfferComesOnTheWayIntoTheRetryOfALostNight()
    {
        client.StartNight();
        client.StartFight();
        client.LoseFight();
        StartPromotion();
        // The four seconds start only once HUD_Day is back, so the offer has time to show itself
        // if the way into the retry let it through.
        client.Play("tap GameOverMenu.Panel_Resize.Retry_Button.button\nwait HUD_Day\nwait 4s");

        Assert.False(UI.HasBundle_PopUp);
    }

    [Fact]
    public void AnOfferDoesNotComeUnderAMovingPointer()
    {
        StartPromotion();
        client.Play("drag 700,300 to 500,300 in 3");
        Assert.False(UI.HasBundle_PopUp);

        client.Play("wait Bundle_PopUp");
    }

    /// <summary>The one menu that lies over the village after a moment; null for a free village.</summary>
    UIEntity? Next()
    {
        client.Wait(2);
        // HUD_Day is a menu entity too and has to be left out, or a free village would not give
        // null. SingleOrDefault throws if more than one other menu remains.
        return UI.GetEntities(UIMatcher.UIMenuConfig).SingleOrDefault(menu => menu != UI.HUD_DayEntity);
    }

    void StartPromotion()
    {
        // Reward type and good come from the balance values of the same template, so the promotion
        // fits its configuration. The end time is the largest int, which keeps it from running out
        // during a test.
        var template = new TemplateId("json/promotions/Promotion_Settler");
        var values = client.Balance.GetPromotion(template);
        client
            .Services.Simulation.PromotionService.CreateActivePromotion(
                client.Core,
                template,
                new()
                {
                    id = "new",
                    templateId = template,
                    endUtcSeconds = int.MaxValue,
                    rewardType = values.rewardType,
                    virtualGoodTemplateId = values.defaultVirtualGoodId,
                }
            )
            .IsNewPromotion = true;
    }
}
