namespace Wrenfield.Dunmarrow.Diorama;

// Before a login, and before a village is loaded after something went wrong, the saved game is looked at. If it can't be
// used, the player is told why and what helps, and it is looked at again every few seconds: he may be mending it.
public sealed partial class Main
{
    const float SecondsBetweenLooks = 3;

    bool isSavedGameReady;
    int looksUnderWay;
    float secondsToNextLook;

    bool IsSavedGameReady()
    {
        if (isSavedGameReady || looksUnderWay > 0)
            return isSavedGameReady;

        if (Client.Backend is not NakamaBackend || NakamaInstance.Instance.Transport is not LocalTransport files)
            isSavedGameReady = true;
        else if ((secondsToNextLook -= Time.UnscaledDelta) <= 0)
            LookAtSavedGame(files, () => Task.CompletedTask);
        return isSavedGameReady;
    }

    /// <param name="files">Where it is.</param>
    /// <param name="before">Is done first, on a worker thread.</param>
    void LookAtSavedGame(LocalTransport files, Func<Task> before)
    {
        var deviceId = Health.clientProvider.DeviceId!;
        looksUnderWay++;
        NakamaInstance.Instance.BackendManager.Await(
            async () =>
            {
                await before();
                return await files.Inspect(deviceId);
            },
            game =>
            {
                if (IsLatest())
                    Show(game);
            },
            failure =>
            {
                IsLatest();
                Log.Exception(failure);
            }
        );

        // Whether this look is the last one. The player may choose while the file is being looked at, and what the look
        // finds is old news then.
        bool IsLatest()
        {
            secondsToNextLook = SecondsBetweenLooks;
            return --looksUnderWay == 0;
        }

        void Show(SavedGame game)
        {
            isSavedGameReady = game.IsReady;
            if (game.Problem is { } problem)
                Host.Log.Once(LogLevel.Warning, problem.Message);
            if (game.IsReady)
                UI.HideSavedGameTrouble();
            else
                UI.ShowSavedGameTrouble(game, choice => Follow(choice, game));
        }

        void Follow(SavedGameChoice choice, SavedGame game)
        {
            if (choice == SavedGameChoice.Quit)
                EngineApplication.Quit();
            else if (choice == SavedGameChoice.PlayOn)
                LookAtSavedGame(files, () => files.Recover(game.Lost!, deviceId));
            else if (game.Problem is not null)
                LookAtSavedGame(files, () => Task.Run(files.SetAside));
            else
            {
                isSavedGameReady = true;
                UI.HideSavedGameTrouble();
            }
        }
    }
}
