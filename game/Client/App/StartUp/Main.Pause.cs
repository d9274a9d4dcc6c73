namespace Wrenfield.Dunmarrow.Diorama;

// Looks at what may have changed while the player was away: the server may have closed, the game may have been updated,
// or too much time has passed.
public sealed partial class Main
{
    const int DefaultRestartTimeOutSeconds = 1800;

    // Long enough for a request to be given up, and to be sent once more with a new session.
    const int SecondsToSendWhatWaits = 30;

    /// <summary>The maintenance check that a resume waits for. The game goes on meanwhile.</summary>
    Routine? resuming;

    long lastFrameAt = EngineHost.Current.WallClock.GetTimestamp();

    static int RestartTimeOutSeconds =>
        Singletons.BalanceValuesProvider is { } balance
            ? Singletons.UtcTimeService.GetTimeOutSeconds(balance)
            : DefaultRestartTimeOutSeconds;

    static long? PausedAt =>
        UIContext.HasApplicationPauseUtcSeconds ? UIContext.ApplicationPauseUtcSeconds.Value : null;

    void OnApplicationPause(bool paused)
    {
        if (!paused)
            resuming = StartRoutine(Resume());
        else if (resuming is { IsDone: false })
            StopRoutine(resuming); // Nobody has heard of that resume, so the last pause goes on for all.
        else
            PassOnPause(true);
    }

    System.Collections.IEnumerator Resume()
    {
        if (authenticationService?.IsMaintenance() is { } check)
        {
            while (!check.IsCompleted)
                yield return null;
            if (check.Result.Item1)
            {
                SessionTerminated();
                yield break;
            }
        }

        if (Host.WallClock.GetUtcNow().ToUnixTimeSeconds() - PausedAt > RestartTimeOutSeconds)
            RestartBecauseOf("time elapsed.");
        else
            PassOnPause(false);
    }

    // A computer that wakes from a long sleep has paused the game for as long, but nobody has said so. The server may have
    // changed the village meanwhile.
    void NoticeSleep()
    {
        var now = Host.WallClock.GetTimestamp();
        var slept = Host.WallClock.GetElapsedTime(lastFrameAt, now);
        lastFrameAt = now;
        if (IsPlaying && PausedAt is null && slept.TotalSeconds > RestartTimeOutSeconds)
            StartRoutine(ReloadAfterSleep());
    }

    // What the player did last may not have reached the server, and a reload would drop it.
    System.Collections.IEnumerator ReloadAfterSleep()
    {
        for (var end = Time.UnscaledNow + SecondsToSendWhatWaits; Time.UnscaledNow < end; )
        {
            if (!Health.clientProvider.HasMessages)
                break;
            yield return null;
        }
        if (IsPlaying)
            RestartBecauseOf("time elapsed.");
    }

    void PassOnPause(bool paused)
    {
        NakamaInstance.Instance.OnApplicationPause(paused, CheckServerTime);
        crashHandler.OnApplicationPause(paused);
        if (Singletons.Client is not { } client)
            return;

        client.LocalNotificationService.ClearAll();
        if (paused && client.CoreContext.IsDay)
            client.LocalNotificationsFactory.CreateLocalNotifications(
                client.CoreContext,
                client.MetaContext,
                client.LocalizationService,
                client.LocalNotificationService,
                client.ClientSettings
            );
        client.Advertisement.OnApplicationPause(paused);
    }

    static void RestartBecauseOf(string reason)
    {
        UIContext.ReplaceReloadApp(true, true);
        Log.Info($"[App Restart]: Restarting app because of {reason}");
    }

    void CheckServerTime()
    {
        if (Singletons.Client is null)
            return;

        Health.clientProvider.UserLoggedIn -= RequestServerTime;
        if (Health.clientProvider.IsUserLoggedIn)
            RequestServerTime();
        else
            Health.clientProvider.UserLoggedIn += RequestServerTime;
    }

    void RequestServerTime()
    {
        var client = Health.clientProvider;
        client.UserLoggedIn -= RequestServerTime;
        Log.Info("[Main] Sending Server Time Request...");
        client.SendMessage(new RequestServerTimeMessage(client, OnServerTime, OnServerTimeError));
    }

    void OnServerTimeError(ITypedResponse response)
    {
        if (response.Errors?.GetString("error") == "timeout")
            RequestServerTime();
        else
            OnServerTime(null, new InvalidOperationException(response.Errors?.JSON));
    }

    void OnServerTime(RequestServerTimeResponse? reply, Exception? failure)
    {
        if (reply is null || failure is not null)
        {
            Log.Exception(failure ?? new ResponseParsingException());
            SessionTerminated();
            return;
        }
        if (reply.villageUnderAttack)
        {
            RestartBecauseOf("current active attack on village");
            return;
        }

        Client.UtcTimeService.SetOriginTime(reply.nowInSeconds);
        var pausedAt = PausedAt;
        if (pausedAt is null)
            Log.Info("[Main] ApplicationPauseUtcSeconds not present - RequestServerTime twice?");
        else
        {
            UIContext.RemoveApplicationPauseUtcSeconds();
            Log.Info("[Main] RemoveApplicationPauseUtcSeconds");
        }

        var bundleHash = authenticationService?.AuthenticationSignature?.bundleHash ?? reply.bundleHash;
        if (Client.UtcTimeService.NowInSeconds - pausedAt > RestartTimeOutSeconds)
            RestartBecauseOf("time elapsed.");
        else if (Version.Parse(reply.version) > build.Version || bundleHash != reply.bundleHash)
            RestartBecauseOf("version mismatch.");
    }

    void OnLowMemory()
    {
        if (Singletons.Client is not { } client || !build.TrackMemoryWarning)
            return;

        var (used, total) = ((int)(GC.GetTotalMemory(false) >> 20), client.Device.MemorySize);
        Health.clientProvider.SendMessage(new LogMemoryWarningMessage(Health.clientProvider, used, total));
        Log.Warning($"Memory warning received! Used: {used} Device Total: {total}");
    }

    void OnApplicationQuit()
    {
        Log.Info("[Main] ApplicationQuit.");
        crashHandler.DeleteCrashFile();
        CrashNotes.Set("Quitting", "TRUE");
        FileLogger.Instance?.Dispose();
        FileLogger.Instance = null;
    }
}
