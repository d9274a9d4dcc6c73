using Wrenfield.Dunmarrow.Diorama.Listeners;

namespace Wrenfield.Dunmarrow.Diorama.Tests;

/// <summary>What views need and no more: pools, contexts and listeners. An error in the log fails the test.</summary>
public sealed class ViewStage : IDisposable
{
    readonly Systems listeners;

    public ViewStage()
    {
        TestAssets.Start(Host);
        listeners = ClientListenerFactory.Create(Singletons.Client!);
        listeners.Initialize();
    }

    public EngineHost Host { get; } = new(HostOptions.Headless());
    public int ExpectedErrors { get; set; }

    /// <summary>The texts of the active labels at or below the object, in the order of the tree.</summary>
    public static string TextsOf(SceneElement root) => string.Join('|', root.All<Label>().Select(label => label.Text));

    /// <summary>Fills the purse and the stores from which prices are paid.</summary>
    public static void Own(Income goods)
    {
        var core = ViewContexts.Core;
        var purse = core.PlayerCurrenciesEntity ?? core.CreateEntity();
        purse.IsPlayerCurrencies = true;
        purse.ReplaceGold(goods.currency.gold);
        purse.ReplaceGem(goods.currency.gem);
        core.ReplaceCurrentVillageStorageIncome(new Income(goods.resource));
    }

    public T Load<T>(string xml)
        where T : class => Showing.Load<T>(xml);

    public void Run(int frames = 1)
    {
        for (var i = 0; i < frames; i++)
        {
            listeners.Execute();
            Host.Run(1);
        }
    }

    public void RunUntil(Func<bool> isDone) => Host.RunUntil(isDone);

    public void Dispose()
    {
        var errors = Host.Log.Errors.ToList();
        Host.Dispose();
        Assert.True(errors.Count == ExpectedErrors, string.Join('\n', errors));
    }
}
