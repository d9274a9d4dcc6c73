/*
 * Checks that the generated factory builds a feature tree and hands its systems what their
 * constructors ask for. Each system writes a line to the shared diary, so after one Execute the
 * diary shows both the order and the values received.
 */
namespace Tessel.Tests;

public sealed class CompositionTests
{
    [Fact]
    public void ATreeRunsInTheOrderOfItsListsWithTheServicesItAsksFor()
    {
        var services = new FarmServices(new(), [], "hay", "oats");
        var day = FarmDayFactory.Create(services);
        services.Farm.CreateEntity().IsDestroy = true;

        day.Execute();

        // The marked entity is destroyed before the count, which leaves the context's own entity:
        // 1.
        Assert.Equal(["wake", "feed oats", "count 1", "wake"], services.Diary);
    }
}

/// <summary>
/// Bedding and Fodder are both strings, so the type alone cannot decide; the parameter fodder gets
/// oats by its name.
/// </summary>
public sealed record FarmServices(FarmContext Farm, List<string> Diary, string Bedding, string Fodder);

[Compose(typeof(FarmDayFeature), typeof(FarmServices))]
public static partial class FarmDayFactory;

[Children(typeof(WakeSystem), typeof(ChoresFeature), typeof(WakeSystem))]
public sealed partial class FarmDayFeature : Feature;

[Children(typeof(FeedingFeature), typeof(FarmContext.DestroyFeature), typeof(CountSystem))]
public sealed partial class ChoresFeature : Feature;

[Children(typeof(FeedSystem))]
public sealed partial class FeedingFeature : Feature;

sealed class WakeSystem(List<string> diary) : IExecuteSystem
{
    public void Execute() => diary.Add("wake");
}

sealed class FeedSystem(string fodder, List<string> diary) : IExecuteSystem
{
    public void Execute() => diary.Add($"feed {fodder}");
}

/// <summary>
/// No service offers an int, so strays keeps its default of 0.
/// </summary>
sealed class CountSystem(FarmContext context, List<string> diary, int strays = 0) : IExecuteSystem
{
    public void Execute() => diary.Add($"count {context.count + strays}");
}
