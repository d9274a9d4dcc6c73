/*
 * Opens each pop-up in a table, reads the price on its button, presses it with purses of different
 * size and compares the player's currency afterwards. The client is restarted before each press,
 * because a restart is where the stored player and village can be both checked and rewritten. The
 * purse and price of one press are kept until the next restart, which checks them before it fills
 * the purse again. The table's keys also name the test cases and steer Prepare, so a renamed key
 * has to change in each place.
 */
namespace Wrenfield.Dunmarrow.Diorama.Tests;

/// <summary>Each pop-up that asks for gold or gems names the price that the server takes.</summary>
public sealed class AskedPriceTests : IDisposable
{
    /// <summary>
    /// Ends in an open "tap card:", to which each entry adds a category, a wait and the card to
    /// tap.
    /// </summary>
    const string Shop = "tap HUD_Day.Element_Content.Bottom_Left.Shop_Button.button\nwait 0.5s\ntap card:";
    const string Resources = "BuyResources_PopUp.Pannel_Resize.Buy_Button.button";
    const string Item = "ConfirmItemPurchase_PopUp.Panel_Resize.Buy_Button.button";

    const string Level =
        "SurvivorInfoMenu.Pannel_Resize.Survivor_and_Weapon_Content.Survivor_Level_Content.Survivor_Levelup_Content";

    static readonly TemplateId mara = new("json/survivors/Survivor_Mara");
    static readonly TemplateId odell = new("json/survivors/Survivor_Odell");
    static readonly TemplateId walls = new("json/clanProjects/Project_Main_01");

    /// <summary>
    /// Gives for each case the button with the price and the steps that open its pop-up. The steps
    /// run again after each restart in Press, on a village that may already hold the results of an
    /// earlier run.
    /// </summary>
    static readonly Dictionary<string, (string Button, Action<TestClient> Ask)> popUps = new()
    {
        ["level without food"] = (Resources, client =>
            client.Act(action => action.AddLevelUpSurvivorMessageAction(mara, false, false))
        ),
        ["lantern without wood"] = (Resources, client =>
        {
            client.Act(action => action.AddPurchaseBuildingAction(new("json/buildings/Building_Lantern_00")));
            client.Act(action => action.IsConfirmPurchaseBuildingAction = true);
        }),
        ["night without ammunition"] = (Resources, client =>
        {
            client.Act(action => action.AddNightPreparationAction(client.Tonight));
            client.Act(action => action.AddStartNightAction(client.Tonight, 0));
        }),
        ["shield"] = (Item, client => client.Play(Shop + "Shields\nwait 1s\ntap card:Shield_1d")),
        ["gold"] = (Item, client => client.Play(Shop + "Treasure\nwait 1s\ntap card:Gold_Small")),
        ["bag"] = (Item, client => client.Play(Shop + "LootCases\nwait 1s\ntap card:Crate_Resource")),
        ["offer"] = (Item, client => client.Play(Shop + "Sale\nwait 1s\ntap card:Offer_3")),
        ["hiring"] = (Item, client => client.Play(Shop + "Mercenaries\nwait 1s\ntap card:Vesna")),
        ["worker"] = ("ConfirmVillageWorkerPurchasePopup.Pannel_Resize.Membership_Benefits.Buy_Button.button", client =>
            client.Act(action => action.IsOpenWorkerShopMenuAction = true)
        ),
        ["bundle"] = ("Bundle_Popup.Pannel_Resize_Bundle.Special_Offer_Button.button", client =>
            client.Play("tap HUD_Day.Element_Content.Top_Right.Promotion_Button.button")
        ),
        ["level at once"] = ("ConfirmRushLevelUpSurvivorPopup.Panel_Resize.Rush_Button.button", client =>
        {
            client.Act(action => action.AddOpenSurvivorInfoAction(client.Meta.GetEntityWithSurvivorTemplate(odell).id));
            client.Play($"tap {Level}.Survivor_LevelUp_Bar_Offset.Survivor_Rush.button");
        }),
        ["recovery"] = ("SurvivorRushRecover_PopUp.Panel_Resize.Rush_Button.button", client =>
            client.Act(action => action.AddRushRecoverSurvivorAction(odell))
        ),
        ["building"] = ("RushBuilding_PopUp.Panel_Resize.Button_Rush.button", client =>
        {
            // An earlier press may have left the upgrade running, as restarts keep the village.
            // Only without one is the upgrade started and Mara assigned; both ways end at the rush
            // pop-up.
            var house = client.Building("MainBuilding");
            if (!house.HasUpgrade)
            {
                client.Act(action => action.AddUpgradeBuildingAction(house.id));
                client.Play("tap BuildingUpgrade_PopUp.Panel_Resize.Button_Build.button\nwait 0.5s");
                client.Assign(Acting.Mara);
            }
            client.Act(action => action.AddRushBuildingAction(house.id));
        }),
        ["clan project"] = ("RushClanProjectBuildPhase_PopUp.Panel_Resize.Button_Rush.button", client =>
            client.Act(action => action.AddRushClanProjectBuildPhaseAction(walls))
        ),
        ["time"] = ("TimeSkipPopup.Pannel_Resize.Timeskip_Layout.Skip_Button.button", client =>
            client.Act(action =>
                action.AddOpenTimeSkipPopupAction(
                    client.Core.MaxGameTime.Value,
                    client.Now,
                    SkipToTypes.Night,
                    ActionEntityId.Empty
                )
            )
        ),
        ["second defeat"] = ("GameOverMenu.Panel_Resize.Retry_Button.button", client =>
        {
            // After a restart the defeat may still be on screen; then no new night is played.
            if (client.UI.IsGameOverMenu)
                return;

            client.Act(action => action.AddNightPreparationAction(client.Tonight));
            client.Act(action => action.AddStartNightAction(client.Tonight, 0));
            client.RunUntil(() => client.Core.HasNight);
            client.StartFight();
            client.LoseFight();
            client.Wait(2);
        }),
    };

    readonly TestClient client = TestClient.Start();

    public static TheoryData<string> PopUps => [.. popUps.Keys];

    public void Dispose() => client.Dispose();

    [Theory, MemberData(nameof(PopUps))]
    public void ThePriceInThePopUpIsTheOneThatTheServerTakes(string popUp)
    {
        var (id, ask) = popUps[popUp];
        // Both of these cases start a night, so the clock is first moved to MaxGameTime.
        if (popUp is "night without ammunition" or "second defeat")
            client.SkipTo(client.Core.MaxGameTime.Value);
        if (popUp == "clan project")
            StartClanProject();

        (CurrencyConfig Purse, CurrencyConfig Asked)? last = null;
        // An empty purse finds out the price. The next press has one less of each currency, not
        // below zero, so a price of 5 of one and none of the other gives 4 and 0. If the price is
        // still the same, a last press has exactly enough.
        var price = Press(default);
        Assert.NotEqual(default, price);
        // The price of time falls while it passes, so that it may be within reach already.
        if (Press(CurrencyConfig.Max(price - new CurrencyConfig(1, 1), default)) == price)
            Press(price);
        // The last press has no following one, so this restart does its check.
        client.RestartWith((player, _) => Check(player.currency));

        // Prepare overwrites the currency, so Check has to read it first to judge the press
        // before. The tap is left out when the button is disabled, but purse and price are
        // recorded all the same.
        CurrencyConfig Press(CurrencyConfig purse)
        {
            client.RestartWith(
                (player, village) =>
                {
                    Check(player.currency);
                    Prepare(player, village, purse, popUp);
                }
            );
            ask(client);
            client.Wait(1);
            var button = ControlIds.Find(id)!.Get<Button>()!;
            var asked = button.GetInChildren<CostsViewText>()!.RawValue.currency;
            if (button.Interactable)
                client.Play($"tap {id}");
            client.Wait(2);
            last = (purse, asked);
            return asked;
        }

        void Check(CurrencyConfig left)
        {
            if (last is not var (purse, asked))
                return;

            // The price is taken only if both currencies suffice: 10 gems asked leave 0 of 10, but
            // 9 of 9.
            var canPay = asked.gold <= purse.gold && asked.gem <= purse.gem;
            if (asked.gold == 0)
                left.gold = purse.gold; // gems may have bought gold
            Assert.Equal(canPay ? purse - asked : purse, left);
        }
    }

    [Fact]
    public void TheShopLeadsBackToTheChoiceAfterADefeat()
    {
        client.SkipTo(client.Core.MaxGameTime.Value);
        client.RestartWith((player, village) => Prepare(player, village, default, "second defeat"));
        popUps["second defeat"].Ask(client);

        // The last two waits are the check: with the shop closed, the game-over menu has to offer
        // its Accept button again.
        client.Play(
            """
            tap GameOverMenu.Panel_Resize.Retry_Button.button
            wait 0.5s
            tap BuyCurrency_PopUp.Pannel_Resize.Shop_Button.button
            wait 0.5s
            tap ShopMenu.Button_Close.button
            wait gone ShopMenu
            wait GameOverMenu.Panel_Resize.Accept_Button.button
            """
        );
    }

    void StartClanProject()
    {
        // The village is given exactly the project's costs, and the wood and food of them are then
        // paid in. The clan has to exist before the vote, and the vote comes before the deposits.
        var costs = client.Balance.GetClanProjectBalanceValues(walls).costs.resource;
        client.RestartWith(
            (player, village) =>
            {
                (player.claimedDisplayName, player.displayName, player.currency.gold) = (true, "Ann", 100);
                village.resource = costs;
            }
        );
        var banner = client.Services.ClanService.CreateClanTemplate(client.Meta).PublicClanInfo.banner;
        client.Act(action => action.AddCreateClanMessageAction("Owls", "We watch.", new(), banner));
        client.Act(action => action.AddVoteForClanProjectMessageAction(walls));
        Give(ClanProjectCostTypes.ResourceWood, costs.wood);
        Give(ClanProjectCostTypes.ResourceFood, costs.food);

        void Give(ClanProjectCostTypes type, int amount) =>
            client.Act(action => action.AddDepositClanProjectCostsMessageAction(walls, type, amount));
    }

    static void Prepare(PlayerConfig player, VillageConfig village, CurrencyConfig purse, string popUp)
    {
        player.currency = purse;
        // One retry is already counted, so the defeat that follows is the second.
        player.nightRetryCount = 1;
        player.survivor.survivors[mara].level.experience = 50;
        // Mara's pistol needs no ammunition.
        if (popUp != "night without ammunition")
            player.survivor.survivors[odell].recoveryEndTime = new(1_000_000);
        // Empty stocks make the cases named for missing food, wood or ammunition ask for a
        // purchase; the two exceptions need material to build or to fight.
        village.resource = popUp is "building" or "second defeat" ? new() { wood = 250, ammo = 90 } : default;
        if (popUp is "time" or "bundle")
            village.day!.number = 3;
    }
}
