using Wrenfield.Dunmarrow.Diorama.Listener.UI;

namespace Wrenfield.Dunmarrow.Diorama;

// The systems of client and simulation are built once in a run. A reload empties the contexts under them.
public sealed partial class Application
{
    LoadingBarJob? loadingBar;

    public IProgressResult? LoadingBar => loadingBar;
    public bool IsLoadingBarShown => loadingBar is { IsDone: false };

    IEnumerable<Scene> LoadedScenes => (ScenesResult?.Result ?? []).Select(handle => handle?.Asset).OfType<Scene>();

    public void StartGame()
    {
        Require(ApplicationState.ReadyToStart, "start Game");
        try
        {
            var session = Client.Session;
            Client.LayOutBoard();
            Client.UIContext.IsShowFps = Singletons.IsForDevelopers;
            session.ActivateSimulationReactiveSystems();
            session.CreateAndInitializeSimulation(session.Simulation ?? DunmarrowSimulation.Create(Client.Simulation));
            Singletons.ClientContext!.clientMessenger = Factory.CreateClientMessenger(Client);
        }
        catch (Exception exception)
        {
            Log.Exception(exception);
            EmptySession();
            RestartClient();
            throw new ApplicationStateChangeException(nameof(StartGame));
        }
        State = ApplicationState.Started;
    }

    public void StopGame()
    {
        ShutDown();
        RestartClient();
        State = ApplicationState.ReadyToStart;
    }

    public void ShowLoadingBar(MainUIBase ui)
    {
        if (!IsLoadingBarShown)
            loadingBar = new(ui);
    }

    public void Dispose()
    {
        if (State == ApplicationState.Started)
            ShutDown();
        scenes.UnsetValue(this);
        loadingBar = null;
    }

    /// <summary>Ends what all systems do, and then destroys all entities but those that outlive a reload.</summary>
    internal static void EmptySession()
    {
        Singletons.ClientContext!.clientMessenger?.Dispose();
        Singletons.ClientContext.clientMessenger = null;
        Health.clientProvider.ClearMessageQueue();
        Health.clientProvider.CancelActiveMessages();
        Client.DebugSystemsProvider.TearDown();
        Client.Session.TearDown();
        Client.Session.DeactivateReactiveSystems();
        foreach (
            var context in Client.DioramaContexts.allContexts.Where(context => context is not GlobalApplicationContext)
        )
        {
            try
            {
                context.Reset();

                // Components that wait for their next use still name the views of the game that ends here.
                context.ClearComponentPools();
            }
            catch (ContextStillHasRetainedEntitiesException exception)
            {
                Log.Exception(exception);
            }
        }
    }

    static void RestartClient()
    {
        Client.Session.ActivateClientReactiveSystems();
        Client.Session.Client!.Initialize();
    }

    void ShutDown()
    {
        Require(ApplicationState.Started, "stop Game");
        // Ids start anew in emptied contexts, so views must let go of theirs before that, not when they are unloaded.
        foreach (var root in LoadedScenes.SelectMany(scene => scene.Roots).ToArray())
            root.SceneObject.SetActive(false);
        EmptySession();
        State = ApplicationState.ShutDown;
    }

    public sealed class ApplicationStateChangeException(string transition)
        : Exception($"Application had an Exception while switching State in Transition: {transition}");

    /// <summary>Shows the loading bar until the loading process is complete.</summary>
    sealed class LoadingBarJob : ProgressResult<object>, ILoadingProcessCompletedContextStateListener
    {
        readonly IListenerHandle listenerHandle = Singletons.ListenerHandlePool.TryGet();
        readonly MainUIBase ui;

        public LoadingBarJob(MainUIBase ui)
        {
            this.ui = ui;
            listenerHandle.AddLoadingProcessCompletedContextStateListener(this);
            ui.ShowLoadingProgressUI();
        }

        public void IsLoadingProcessCompletedChanged(bool newValue)
        {
            if (!newValue)
                return;

            Singletons.ListenerHandlePool.Return(listenerHandle);
            ui.HideLoadingProgressUI();
            Singletons.Tracking.RecordLoadGameFinished();
            SetDone();
        }
    }
}
