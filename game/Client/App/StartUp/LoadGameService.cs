/*
 * Feeds a loaded account into the simulation and reports when the game can be shown. LoadGame
 * completes the player with data from the login, has the combat pools prepared if a night is under
 * way, and queues a LoadGameJob behind them. Once the pools are done, the job issues the load
 * commands, then checks on each run whether the loading process and the sprites have finished.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public interface ILoadGameService
{
    /// <summary>Hands the saved account to the simulation; done when the loading process is.</summary>
    IProgressResult LoadGame(
        IECS ecs,
        DeserializedRequestAccountResponse saveGame,
        AuthenticationSuccessResponse authenticationSuccessResponse,
        IPlayerSettingsService playerSettingsService,
        IExecutor executor
    );
}

public sealed class LoadGameService : ILoadGameService
{
    public IProgressResult LoadGame(
        IECS ecs,
        DeserializedRequestAccountResponse saveGame,
        AuthenticationSuccessResponse authenticationSuccessResponse,
        IPlayerSettingsService playerSettingsService,
        IExecutor executor
    )
    {
        var (player, village) = (saveGame.player, saveGame.village);
        player.displayName = authenticationSuccessResponse.displayName;
        player.creationDate = authenticationSuccessResponse.creationDate;
        // A village without a day or a night takes the empty result, so that the job has something
        // to wait for in either case.
        IAsyncResult pools = village.day?.nightInfo is { } night
            ? Singletons.AssetPreLoaderService.PreparePoolsForCombat(village, player, ecs.Contexts.meta, night)
            : EmptyResult.Instance;
        return executor.Run(new LoadGameJob(ecs, saveGame, playerSettingsService).After(pools));
    }

    sealed class LoadGameJob(IECS ecs, DeserializedRequestAccountResponse saveGame, IPlayerSettingsService settings)
        : DependantPooledProgressResult
    {
        UIEntityId processId;
        InputEntityId hurryId;

        // This job must not be a blocking one: it waits for the loading process, which waits for every blocking job.
        public override bool IsBlocking { get; set; }

        public LoadGameJob After(IAsyncResult pools)
        {
            Init(pools);
            return this;
        }

        protected override void InitExternal()
        {
            // A restart has overtaken this job while it waited for the pools.
            if (WasDisposed)
                return;

            var commands = ecs.Contexts.command;
            commands.CreateEntity().AddLoadPlayerResponseCommand(new() { player = saveGame.player });
            commands.CreateEntity().AddLoadVillageResponseCommand(new() { village = saveGame.village });
            commands.CreateEntity().AddStoreUpdateMessageCommand(new() { shopItems = saveGame.shopItems });
            settings.Load(saveGame.settings);
            ecs.DioramaContexts.Action.CreateEntity().AddLoadPlayerSettingsAction(saveGame.settings);
            // Kept by id, not by reference, as the entity may be gone by a later run;
            // ExecuteExternal then finds null and takes the loading for finished.
            processId = LoadingProgressHelper.GetOrCreateLoadingProcess(ecs.DioramaContexts.UI).id;
        }

        protected override bool ExecuteExternal()
        {
            var process = ecs.DioramaContexts.UI.TryGetEntityWithId(processId);
            var isLoading = process is { HasLoadingProcess: true, IsLoadingProcessCompleted: false };
            // Runs before the exit below, so the pass that ends the job has also removed the time
            // modifier.
            Hurry(isLoading && process!.HasWaitCoreTicks);
            if (isLoading || !Sprites.AreLoaded)
                return false;

            SetDone();
            return true;
        }

        // The loading screen lifts after a few ticks. Behind it each frame may have one, however short it is.
        void Hurry(bool value)
        {
            var input = ecs.DioramaContexts.Input;
            var hurry = input.TryGetEntityWithId(hurryId);
            if (value)
            {
                hurry ??= input.CreateEntity();
                hurryId = hurry.id;
                // Aims at one tick per frame: a tick of 0.1 and a frame of 0.02 give a factor of
                // 5. If the frame is longer than the tick, the factor stays at 1, and a frame time
                // of 0 counts as 0.001 to avoid dividing by zero.
                var framesPerTick = input.TimePerTick.Value / Math.Max(Time.UnscaledDelta, 0.001f);
                hurry.ReplaceSimulationTimeModifier(ModifierType.Multiply, Math.Max(1, framesPerTick));
            }
            else if (hurry is not null)
            {
                hurry.RemoveSimulationTimeModifier();
                hurry.IsDestroy = true;
                hurryId = default;
            }
        }
    }
}
