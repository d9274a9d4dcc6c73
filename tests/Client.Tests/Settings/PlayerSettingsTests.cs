/*
 * Exercises the settings store of an account and the systems that keep indicators in it. Settings
 * have to be loaded before they are read; a change is visible at once and raises a flag that asks
 * for saving. Indicators persist as string or bool settings, so the tests drive the systems by
 * hand and compare indicator counts with stored values.
 */
using Wrenfield.Dunmarrow.Diorama.Settings;

namespace Wrenfield.Dunmarrow.Diorama.Tests;

public sealed class PlayerSettingsTests : IDisposable
{
    readonly EngineHost host = new(HostOptions.Headless());
    readonly ClientServices client = new();

    IPlayerSettingsService Settings => client.PlayerSettingsService;
    PlayerSettingContext Context => client.PlayerSettingContext;

    public void Dispose() => host.Dispose();

    [Fact]
    public void AChangeCountsAtOnceAndAsksToBeSaved()
    {
        Assert.Throws<PlayerSettingsNotLoadedException>(() => Settings.Get("key", 0));
        Settings.Load(new() { ints = { ["key"] = 1 }, bools = { ["key"] = true } });
        Assert.False(client.ActionContext.IsChangePlayerSettingsAction);

        Settings.Change("key", 2);
        // Values of different types live side by side under one key, and the type of the default
        // picks which is read: the int is now 2, the bool is untouched, and the missing string
        // yields its default.
        Assert.Equal(
            (2, true, "none"),
            (Settings.Get("key", 0), Settings.Get("key", false), Settings.Get("key", "none"))
        );
        Assert.Equal(1, Context.GetEntityWithPlayerSettingsIntKey("key").PlayerSettingsIntSave.Value);
        Assert.True(client.ActionContext.IsChangePlayerSettingsAction);

        // Deleting removes the key for the bool as well, though only the int is set again.
        Settings.DeleteKey("key");
        Settings.Change("key", 3);
        Assert.Equal((3, false), (Settings.Get("key", 0), Settings.Has("key", PlayerSettingsValueType.Bool)));
    }

    [Fact]
    public void AValueOnTheDeviceMovesToTheAccountWhenItIsFirstRead()
    {
        // The device holds an int where the account wants a bool; 1 reads as true. The first Get
        // moves it: the account's copy is dirty and the device's is gone.
        Preferences.SetInt("AutoDefend", 1);
        Settings.Load(new());

        Assert.True(Settings.Get("AutoDefend", false));
        Assert.True(Context.GetEntityWithPlayerSettingsBoolKey("AutoDefend").IsPlayerSettingsDirty);
        Assert.False(Preferences.Has("AutoDefend"));
    }

    /// <summary>
    /// Only a readable True after the comma marks the indicator as ignored and drops the count to
    /// 0; a missing or garbled flag leaves it counted.
    /// </summary>
    [Theory]
    [InlineData("Mission,false", 1)]
    [InlineData("Mission,True", 0)] // ignored
    [InlineData("Mission", 1)]
    [InlineData("Mission,garbled", 1)]
    public void AnIndicatorComesBackFromItsSetting(string stored, int count)
    {
        var loading = new LoadIndicatorSystem(Context, client.IndicatorService);
        loading.Activate();
        Settings.Load(new() { strings = { ["Indicator: MissionIndicator17"] = stored } });
        loading.Execute();
        Assert.Equal(count, client.IndicatorService.GetIndicatorCount(IndicatorType.Mission));

        client.IndicatorService.IgnoreAllIndicatorsInGroup(IndicatorType.Mission);
        Assert.Equal("Mission,True", Settings.Get("Indicator: MissionIndicator17", ""));
        Assert.Equal(
            1,
            client.IndicatorService.GetIndicatorCount(IndicatorType.Mission, ignoreIgnoredIndicators: false)
        );
    }

    [Fact]
    public void OnlySurvivorsWhoJoinLaterAreNewUntilTheyAreLookedAt()
    {
        var (meta, ui) = (client.MetaContext, client.UIContext);
        var feature = new Feature();
        feature.Add(new SeeStartingSurvivorsSystem(Context, meta, Settings));
        feature.Add(new SetNewSurvivorIndicatorSystem(meta, Settings));
        feature.Add(new RemoveNewSurvivorIndicatorSystem(ui, meta, Settings));
        feature.Add(new UpdateNewSurvivorIndicatorSystem(meta, Context));
        feature.ActivateReactiveSystems();
        Settings.Load(new());
        feature.Execute();

        // Mara, the first to be unlocked, counts as a starting survivor and is not announced. Juno
        // comes in a later Execute and raises the count to 1.
        Unlock("Mara");
        Assert.False(Context.HasNewSurvivorIndicator);
        var juno = Unlock("Juno");
        Assert.Equal(1, Context.NewSurvivorIndicator.Count);

        ui.SetSurvivorInfoMenu(juno.id);
        feature.Execute();
        Assert.False(Context.HasNewSurvivorIndicator);
        Assert.True(Settings.Get("Seen_Indicator_Juno", false));

        MetaEntity Unlock(string name)
        {
            var survivor = meta.CreateEntity();
            survivor.AddSurvivorTemplate(new(name));
            survivor.IsSurvivorUnlocked = true;
            feature.Execute();
            return survivor;
        }
    }
}
