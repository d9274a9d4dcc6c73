/*
 * Tests how weapons are compared, equipped, upgraded and dismantled in a whole client. Each test
 * begins with a save that has been given two spare pistols, gold and weapon parts, then sends the
 * actions of the buttons and reads the meta, UI and saved state. Dismantling takes two actions:
 * the first opens the question, and the second, the message action, confirms it. Several tests end
 * with a restart to show that the result was saved.
 */
using static Wrenfield.Dunmarrow.Diorama.Tests.Acting;

namespace Wrenfield.Dunmarrow.Diorama.Tests;

/// <summary>Mara carries pistol 1 and Odell shotgun 2. Pistols 3 and 4 are spare; the latter is the better one.</summary>
public sealed class WeaponTests : IDisposable
{
    /// <summary>
    /// The spare weapons are written into the save and the client is restarted, so they come in by
    /// the normal way of loading.
    /// </summary>
    readonly TestClient client = TestClient
        .Start()
        .RestartWith(
            (player, village) =>
            {
                player.currency.gold = 100;
                village.resource.weaponParts = 20;
                player.weapon.weapons.Add(new(3), new() { templateId = new("json/weapons/pistol_1") });
                player.weapon.weapons.Add(new(4), new() { templateId = new("json/weapons/pistol_2") });
            }
        );

    /// <summary>
    /// Looks the weapon up anew on each use, so it stays right after a restart. It needs a weapon
    /// that exists; the test of a dismantled one uses TryGet instead.
    /// </summary>
    MetaEntity this[int weapon] => client.Meta.GetEntityWithWeapon(new(weapon));

    MetaEntityId MaraId => client.Core.GetEntityWithSurvivor(Mara).ActiveSurvivor.Value;
    UIEntity Bar => client.UI.SurvivorDetailsWeaponBarEntity!;

    public void Dispose() => client.Dispose();

    [Fact]
    public void TheBarListsUsableWeaponsFirstAndComparesTheChosenOneWithTheCarriedOne()
    {
        client.Act(action => action.AddOpenSurvivorInfoAction(MaraId));
        // Mara's pistols come first, the better one leading, then the shotgun that she can't use.
        // The zeros are empty places of the bar.
        Assert.Equal([4, 1, 3, 2, 0, 0], Listed());
        // Nothing has been selected yet, so the carried pistol is compared with itself.
        Assert.True(Bar.IsSurvivorDetailsWeaponBarWeaponCompareIsSameWeapon);
        Assert.Equal(13, Bar.SurvivorDetailsWeaponBarWeaponCompareWeaponStats.Damage);

        client.Send(command => command.AddSelectMetaCommand(this[4].id));
        Assert.Equal(17, Bar.SurvivorDetailsWeaponBarWeaponCompareWeaponStats.Damage);
        // Pistol 4 does 17 damage and the carried one 13, which gives the difference of 4.
        Assert.Equal(4, Bar.SurvivorDetailsWeaponBarWeaponCompareDifference.DeltaDamage);

        client.Act(action => action.AddEquipWeaponToCurrentSelectedSurvivorAction(this[4].id));
        Assert.Equal(MaraId, this[4].EquippedBy.Value);
        // The chosen weapon is now the carried one, so there is no difference left to show.
        Assert.False(Bar.HasSurvivorDetailsWeaponBarWeaponCompareDifference);

        client.Act(action => action.AddUpgradeWeaponMessageAction(new(4)));
        // The upgrade takes 13 of the 100 gold. Gems are set to 0 because the expected value holds
        // gold alone.
        Assert.Equal((1, Income.Gold(87).currency), (this[4].Level.Value, client.Owned.currency with { gem = 0 }));
        Assert.True(Bar.SurvivorDetailsWeaponBarWeaponCompareWeaponStats.Damage > 18);

        client.Act(action => action.IsCloseSurvivorInfoAction = true);
        // Closing must also drop the selection, or the weapon would still be selected when the
        // window is gone.
        Assert.Empty(client.Meta.GetEntities(MetaMatcher.AllOf(MetaMatcher.Selected, MetaMatcher.Weapon)));
        client.AssertSurvivesARestart();

        IEnumerable<int> Listed() =>
            Enumerable
                .Range(0, 6)
                .Select(index => client.UI.TryGetEntityWithSurvivorDetailsWeaponBarItemIndex(index)!)
                .Select(item =>
                    item.HasSurvivorDetailsWeaponBarItemTarget
                        ? client.Meta.GetEntityWithId(item.SurvivorDetailsWeaponBarItemTarget.Target).Weapon.Value.value
                        : 0
                );
    }

    [Fact]
    public void WhoCarriedADismantledWeaponGetsTheBestFreeOne()
    {
        // The first round is cancelled and must leave neither the question nor its data behind.
        client.Act(action => action.AddDismantleWeaponAction(this[1].id));
        client.Act(action => action.IsCancelDismantleWeaponAction = true);
        Assert.False(client.UI.HasDismantleWeaponInfo || client.UI.IsDismantle_PopUp);

        client.Act(action => action.AddOpenWeaponDetailsForWeaponTypeAction(WeaponType.Pistol));
        client.Act(action => action.AddDismantleWeaponAction(this[1].id));
        client.Act(action => action.AddDismantleWeaponMessageAction(new(1)));
        // Three pistols were listed and one is gone; the shotgun belongs to another type.
        Assert.Equal(2, client.UI.GetGroup(UIMatcher.WeaponDetailsMenuItemUI).count);

        Assert.Null(client.Meta.TryGetEntityWithWeapon(new(1)));
        // Pistols 3 and 4 were both free, and the better one goes to Mara.
        Assert.Equal(MaraId, this[4].EquippedBy.Value);
        // The store began with 20 parts, so the pistol brings 2 to 4.
        Assert.InRange(client.Owned.resource.weaponParts, 22, 24);
        client.AssertSurvivesARestart();
    }

    [Theory]
    [InlineData(0, "Your store for weapon parts is full: you get nothing for it.")]
    [InlineData(1, "Your store has room for only 1 of them. The rest is lost.")]
    [InlineData(20, null)]
    public void WhoseStoreIsFullIsWarnedBeforeAWeaponIsLostForNothing(int room, string? warning)
    {
        // The stock is set just below the limit: with a room of 1, a single part still fits.
        var storage = client.Core.MaxVillageStorageIncome.Value.resource.weaponParts;
        client.RestartWith(village => village.resource.weaponParts = storage - room);

        client.Act(action => action.AddDismantleWeaponAction(this[1].id));
        client.Wait(0.5f);

        var question = Showing.One<WeaponDismantleUI>();
        Assert.Equal(warning, question.LacksRoomViews.Value ? question.RoomViews.Value : null);
    }

    [Fact]
    public void NobodyIsLeftUnarmedOrGetsAWeaponThatHeCantUse()
    {
        // The spare weapons are pistols, so no free shotgun could replace Odell's. The question
        // must not stay open, even though the confirmation is sent too.
        client.Act(action => action.AddDismantleWeaponAction(this[2].id));
        client.Act(action => action.AddDismantleWeaponMessageAction(new(2)));
        // Mara can't use a shotgun, so this request must change nothing.
        client.Act(action => action.AddSurvivorDetailsEquipWeaponToSurvivorAction(this[2].id, MaraId));

        Assert.False(client.UI.HasDismantleWeaponInfo);
        Assert.NotEqual(MaraId, this[2].EquippedBy.Value);
    }
}
