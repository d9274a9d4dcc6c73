using Balance;
using DioramaEngine;
using Wrenfield.Dunmarrow.Diorama;
using Wrenfield.Dunmarrow.DMShared;
using Console = System.Console;

namespace Wrenfield.Dunmarrow.Benchmarks;

/// <summary>
/// Plays one day and its night again and again, with menus and a reload each time, and prints what is left in memory. That
/// should stay level from the second time on. Run with <c>days 20</c>.
/// </summary>
sealed class DaysTrial(EngineHost host, Main main)
{
    const int Day = 11;

    static readonly string[] menus = ["ShopMenu", "Gear_PopUp", "QuestMenu", "Menu_PopUp"];

    static DioramaContexts Contexts => DioramaContexts.SharedInstance;
    static CoreContext Core => Contexts.Contexts.core;

    public static void Run(int days)
    {
        using var host = new EngineHost(
            HostOptions.Headless() with
            {
                Identifier = Edition.Dunmarrow,
                GameOptions = new Dictionary<string, string> { ["--debug"] = "" },
            }
        );
        PreparedAccount.Write([$"day {Day + 1}"], host.DataFolder);
        var trial = new DaysTrial(host, Main.Load());
        trial.AwaitVillage();
        Console.WriteLine("day   heap, MB   scene objects   entities");
        for (var day = 1; day <= days; day++)
        {
            trial.PlayDay();
            trial.PlayNight();
            trial.Reload();
            // The runtime counts in regions of 4 MB, so single steps of that size mean nothing.
            GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
            var heap = GC.GetTotalMemory(forceFullCollection: false) / 1e6;
            var objects = SceneObject.All(includeInactive: true).Count();
            Console.WriteLine(
                $"{day, 3}{heap, 11:0.0}{objects, 16}{Contexts.allContexts.Sum(context => context.count), 11}"
            );
        }
        foreach (var error in host.Log.Errors)
            Console.WriteLine(error.Message);
    }

    void PlayDay()
    {
        foreach (var menu in menus)
        {
            MenuKind.Named(menu).Open(Singletons.MenuService);
            Wait(1);
            MenuKind.Named(menu).EntityIn(Contexts.UI)?.IsDestroy = true;
            Wait(1);
        }
        Act(action =>
            action.AddOpenTimeSkipPopupAction(
                Core.MaxGameTime.Value,
                Core.GameTime.Value,
                SkipToTypes.Free,
                ActionEntityId.Empty
            )
        );
        Act(action => action.IsSkipTimeByCurrencyAction = true);
    }

    void PlayNight()
    {
        var night = Singletons.BalanceValuesProvider.TryGetDay(Core.Date.Day)!.night;
        Act(action => action.AddNightPreparationAction(night));
        Act(action => action.AddStartNightAction(night, 0));
        host.RunUntil(() => Core.HasNight);
        Contexts.Contexts.command.CreateEntity().IsStartNightSpawnCommand = true;
        host.RunUntil(
            () =>
            {
                // They live for some moments, so that they are shown and shoot.
                if (host.Frame % 60 == 0)
                {
                    foreach (var enemy in Core.GetGroup(CoreMatcher.Unit))
                        enemy.IsDead = true;
                }
                return Contexts.UI.HasStartDayInfo;
            },
            withinSeconds: 600
        );
        Act(action => action.IsCollectAllLootDropAction = true);
        Act(action => action.AddProceedWithDayAction(Contexts.UI.StartDayInfo.Value, true));
        host.RunUntil(() => Core.IsDay);
        Wait(2);
    }

    void Reload()
    {
        Cheat("GrantGold");
        Cheat("GrantResources");
        Cheat("SetDay", Day);
        Contexts.UI.ReplaceReloadApp(false, true);
        host.RunUntil(() => !main.IsPlaying);
        AwaitVillage();
    }

    static void Cheat(string name, params object[] values)
    {
        var server = Singletons.Client!.Client;
        server.SendMessage(new CheatMessage(server, name, null, null, values));
    }

    void AwaitVillage()
    {
        host.RunUntil(() => main.IsPlaying);
        Wait(2);
    }

    // Runs until the action, those that follow from it and the server's answers are through.
    void Act(Action<ActionEntity> action)
    {
        action(Contexts.Action.CreateEntity());
        Wait(0.5f);
    }

    void Wait(float seconds) => host.Run((int)(seconds * 30));
}
