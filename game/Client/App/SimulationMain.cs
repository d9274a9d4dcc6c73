/*
 * Starts a simulation on the shared contexts with packaged balance values and the host's wall
 * clock, then drives it from the engine's update and destroy callbacks.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Runs the simulation alone, one tick a frame: no server, no bundles, no views, no input.</summary>
public sealed class SimulationMain : DioramaBehaviour
{
    DunmarrowSimulation? simulation;

    protected override void OnStart()
    {
        var balance = PackagedBalance.Open();
        simulation = DunmarrowSimulation.Start(
            new()
            {
                Contexts = DioramaContexts.SharedInstance.Contexts,
                BalanceValuesProvider = new ConstantDependencyProvider<IBalanceValuesProvider>(
                    new BalanceValuesProvider(balance)
                ),
                UtcTimeService = new UtcTimeService(Host.WallClock),
                RandomNumberService = new RandomNumberService(0),
                Log = new DioramaLog(),
                Assert = new DioramaAssert(),
            }
        );
    }

    /// <summary>
    /// The field is null until OnStart has finished, so a start that threw leaves this and
    /// OnDestroy with nothing to do.
    /// </summary>
    protected override void OnUpdate() => simulation?.Tick();

    protected override void OnDestroy() => simulation?.TearDown();
}
