/*
 * Checks the grenade entry of the consumable bar at night: throwing, cooldown, buying and the
 * shop. xUnit builds a new instance for each case, so the constructor starts a client of its own,
 * begins a night and presses Ready before the test body runs. The tests then alter the Grenade
 * entity or play gesture scripts, and read stock, gold, pause and selection back from the client's
 * contexts.
 */
namespace Wrenfield.Dunmarrow.Diorama.Tests;

public sealed class ConsumableTests : IDisposable
{
    const string Button = "ConsumableUI.EventTrigger";
    const string Throw = $"drag {Button} to cell:17,17 in 0.4\nwait 0.5s";

    readonly TestClient client = TestClient.Start();

    public ConsumableTests()
    {
        client.StartNight();
        client.Play("wait 2s\ntap \"Start_Screen.Prepare_For_Fight.Ready Button.button\"\nwait 1s");
    }

    /// <summary>
    /// Looked up anew at each access, so it reflects the context as it is after the frames that
    /// have just run.
    /// </summary>
    CoreEntity Grenade => client.Core.GetEntityWithConsumable(ConsumableClass.Grenade);

    public void Dispose() => client.Dispose();

    [Theory]
    [InlineData(Throw, 1)]
    [InlineData($"{Throw}\n{Throw}", 1)] // the second comes within the cooldown
    [InlineData($"drag {Button} to 1250,690 in 0.4", 0)] // put back on the bar
    [InlineData($"tap {Button}\nwait 0.5s\ntap cell:17,17", 1)]
    [InlineData($"tap {Button}\nwait 0.5s\ntap {Button}\nwait 0.5s\ntap cell:17,17", 0)]
    public void AGrenadeIsThrownByADragOrByTwoTaps(string gestures, int thrown)
    {
        // Read before the gestures, so the check is relative: a stock of 5 with one thrown must
        // end at 4, also when a second throw falls within the cooldown.
        var stock = Grenade.ConsumableAmount.Value;

        client.Play($"{gestures}\nwait 0.5s");

        Assert.Equal(stock - thrown, Grenade.ConsumableAmount.Value);
        Assert.False(client.UI.IsConsumableSelected);
        Assert.Empty(client.Core.GetGroup(CoreMatcher.DraggedConsumable));
    }

    [Fact]
    public void InATestNightEvenACoolingGrenadeIsPickedUp()
    {
        // This throw starts the cooldown that the pick-up below has to ignore.
        client.Play(Throw);
        client.Core.IsTestUnitSpawn = true;
        // The drag is begun by a direct call and not by a script, so the pointer has to be pressed
        // down by hand first.
        client.Host.Input.Press(new(200, 400));
        client.Run(2);

        One<ConsumableUI>().OnDragBegan(new());
        client.Run(4);

        Assert.Single(client.Core.GetGroup(CoreMatcher.DraggedConsumable));
    }

    [Theory]
    [InlineData(0, true)]
    [InlineData(2, false)]
    public void AnEntryOfTheBarOutlivesOnlyAChangeOfSlotWithinAFrame(int framesWithout, bool isKept)
    {
        var (entry, slot) = (Entry(), Grenade.ConsumableEquippedInSlot.Value);

        // With 0 frames the slot is taken and given back before a frame runs, and the entry keeps
        // its id; with 2 frames the entry is gone by then and another id appears.
        Grenade.RemoveConsumableEquippedInSlot();
        client.Run(framesWithout);
        Grenade.AddConsumableEquippedInSlot(slot);
        client.Run(2);

        Assert.Equal(isKept, Entry() == entry);

        UIEntityId Entry() => client.UI.GetEntityWithConsumableUI(Grenade.id).id;
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WithNoneLeftOneIsBoughtOrTheShopIsOffered(bool hasGold)
    {
        // Adding the negative of what is owned brings the gold to exactly zero.
        if (!hasGold)
            client.Services.CurrenciesAndResourcesService.Add(CurrencyConfig.Gold(-client.Owned.currency.gold));
        Grenade.ReplaceConsumableAmount(0);
        client.Run(5);
        Assert.True(client.UI.IsAnyConsumableEmptyAndPurchasable);
        // The price is read before the throw: 50 gold and a price of 20 would leave 30. Without
        // gold, 0 stays 0.
        var left = hasGold ? client.Owned.currency.gold - Grenade.Costs.Value.currency.gold : 0;

        client.Play(Throw);

        // A purchase goes straight into the throw, hence the cooldown and no pause; without gold
        // nothing is thrown and the game stands paused.
        Assert.Equal(
            (left, hasGold, !hasGold),
            (client.Owned.currency.gold, Grenade.HasCurrentCooldown, client.Core.IsPause)
        );
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AfterTheShopTheFightGoesOnUnlessThePlayerHadPausedIt(bool wasPaused)
    {
        client.Services.CurrenciesAndResourcesService.Add(CurrencyConfig.Gold(-client.Owned.currency.gold));
        Grenade.ReplaceConsumableAmount(0);
        client.Run(5);
        // The pause has to precede the tap, since the shop pauses too and its closing must tell
        // the two apart.
        if (wasPaused)
            client.Act(action => action.IsPauseAction = true);

        client.Play($"tap {Button}\nwait ShopMenu\nwait 0.5s");
        Assert.True(client.Core.IsPause);
        client.Play("key Escape\nwait gone ShopMenu\nwait 0.5s");

        Assert.Equal(wasPaused, client.Core.IsPause);
    }

    [Fact]
    public void WhoLacksAmmunitionIsToldSoAndNotSoldGold()
    {
        Grenade.ReplaceConsumableAmount(0);
        // One more than is owned, so the price is just out of reach whatever the starting stock.
        Grenade.ReplaceCosts(Costs.Ammo(client.Owned.resource.ammo + 1));
        client.Run(5);

        client.Play($"tap {Button}\nwait 0.5s");

        Assert.Contains("ammunition", Toast);
        Assert.False(client.UI.HasShopMenu);
    }

    [Fact]
    public void TheLastOneThatNobodySellsLeavesNoCountdown()
    {
        Grenade.IsPurchasable = false;
        Grenade.ReplaceConsumableAmount(1);

        client.Play(Throw);

        // The entity still cools down, but the view must show sold out in place of a countdown.
        var view = One<ConsumableUI>().consumableView;
        Assert.Equal((true, false, true), (Grenade.HasCurrentCooldown, view.HasCooldown, view.IsSoldOut));
    }
}
