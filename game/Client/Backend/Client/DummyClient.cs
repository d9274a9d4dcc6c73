/*
 * Stands in for a connected client: SendMessage logs each message and answers some kinds itself,
 * from packaged data or fixed values. Login and account answers go back through the message's own
 * Deliver. Night and mission results enter the game as new entities in its command or event
 * message context, some of them after a delay on the game's executor. The events are never raised,
 * and the queue and connection calls are empty because no message is ever kept waiting.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Makes up the few answers without which the game can't start, or get through a night or a mission.</summary>
public sealed class DummyClient : INakamaClient
{
    /// <summary>
    /// Counted from the moment FinishNightMessage is handled, so the first reward is in the game
    /// before the rating arrives.
    /// </summary>
    const float NightRatingDelaySeconds = 3;
    const float MissionDelaySeconds = 0.2f;

    /// <summary>
    /// The empty accessors let ClientProvider subscribe as it does to any client, without a list of
    /// subscribers being kept.
    /// </summary>
    public event Action<bool>? ConnectionAvailable
    {
        add { }
        remove { }
    }
    public event Action? SessionTerminated
    {
        add { }
        remove { }
    }
    public event Action? UserLoggedIn
    {
        add { }
        remove { }
    }

    public string UserId => "";
    public string AuthToken => "";
    public string DioramaAnalyticsUserId => "";
    public string PlatformId => "";
    public CrashFile? CrashFile => null;
    public ClientLoginInfo ClientLoginData => default;
    public IMessageErrorHandler? MessageErrorHandler => null;

    /// <summary>
    /// Kept only so that a value can be read back, as ClientProvider does when it copies the
    /// settings to the next client.
    /// </summary>
    public string? SessionId { get; set; }
    public string? FakePlayerId { get; set; }
    public bool IsFakeSession { get; set; }
    public bool UseFakePlayerId { get; set; }
    public bool HasMessages => false;
    public bool IsUserLoggedIn { get; set; }
    public SessionRecordingMode RecordingMode { get; set; }
    public string? DeviceId { get; set; }
    public string? DeviceOs { get; set; }

    /// <summary>
    /// Looked up at each use. It must be set before a night or mission message is handled; login
    /// and account requests don't touch it.
    /// </summary>
    static ClientServices Game => Singletons.Client!;

    public void SendMessage(IMessage message)
    {
        // The parameters of logins, connections and purchases carry credentials and receipts, so they are not logged.
        var data = message is NakamaTypeNamedLogEventMessage call and not (ConnectMessageBase or BuyAppStoreMessageBase)
            ? call.BuildRequest().JSONString
            : "";
        Log.Info($"Fake-BE SEND: {message.Type} serializedData: {data}");
        switch (message)
        {
            case NakamaDeviceAuthenticationMessage login:
                login.Deliver(Login());
                break;
            case RequestAccountMessage request:
                // Player and village are read from the same opened folder. FixPlayerConfig sets
                // the player's experience to 0 before the answer is delivered.
                var folder = PackagedBalance.Open();
                request.Deliver(
                    new()
                    {
                        player = NoBackend.FixPlayerConfig(folder.ReadNewPlayer()),
                        village = folder.ReadNewVillage(),
                    }
                );
                break;
            case StartNightMessage:
                // The same form that ResponseProvider gives to a StartNightResponse: an entity
                // that holds the response in a component.
                Game.CommandContext.CreateEntity().AddStartNightResponseCommand(new() { nightInfo = Night() });
                break;
            case FinishNightMessage:
                // The first reward comes at once and RateNight adds a second, so one finished
                // night brings 5 Food twice.
                Reward();
                Game.Executor.CallDelayed(RateNight, NightRatingDelaySeconds);
                break;
            case FinishMissionMessage mission:
                Game.Executor.CallDelayed(() => FinishMission(mission.MissionId), MissionDelaySeconds);
                break;
            // These get no answer. They are listed so that they don't end up in the warning below.
            case SavePlayerSettingsMessage or ClaimPlayerDisplayNameMessage or SkipTimeByEnergyMessage:
                break;
            default:
                // The message is dropped here: the sender gets neither an answer nor an exception,
                // so code that waits for a reply goes on waiting.
                Log.Warning(
                    $"Message of type {message.Type} was not handled in {nameof(DummyClient)}. This might cause issues during the session."
                );
                break;
        }
    }

    /// <summary>
    /// Unlike the empty methods below, this one throws when it is called.
    /// </summary>
    public IServerResponse?[]? HandleLiveResponse(IResponseData data) => throw new NotSupportedException();

    public void Initialize(IResponseProvider responseProvider, ICommunityDataHandler communityDataHandler) { }

    public void HandleCommunityData(IResponseData data) { }

    public void HandleEventMessage(IEvent backendEvent) { }

    public void FlushMessageQueue() { }

    /// <summary>
    /// Doesn't stop a night rating or mission result that is already scheduled; it still arrives
    /// after its delay.
    /// </summary>
    public void CancelActiveMessages() { }

    public void ClearMessageQueue() { }

    public void Disconnect() { }

    public void Dispose() { }

    /// <summary>
    /// Every login succeeds with a new random token but the same player and session id. The app's
    /// own version is given as the supported one, and the server time comes from the host's clock,
    /// cut to whole seconds.
    /// </summary>
    static AuthenticationSuccessResponse Login() =>
        new()
        {
            authenticationToken = Guid.NewGuid().ToString(),
            playerId = "DummyPlayerId",
            userName = "DummyUser",
            displayName = "DummyUser",
            serverUtcSeconds = (int)EngineHost.Current.WallClock.GetUtcNow().ToUnixTimeSeconds(),
            tutorialFinished = true,
            supportedVersion = EngineApplication.Version,
            sessionId = "DummySessionId",
            level = new() { experience = 177, levelsToClaimReward = [] },
            bundleHash = -1,
            creationDate = int.MaxValue,
            backendParameters = new()
            {
                debug = true,
                trackLatency = false,
                bundlePreloading = BundlePreloadingStrategy.Everything,
                strictUpdateLoop = false,
                trackMemoryWarning = false,
            },
        };

    /// <summary>
    /// The night is the same on every call except for its survivors: the ids of all survivor
    /// entities that are in the core context at the time of the call.
    /// </summary>
    static NightInfo Night() =>
        new()
        {
            id = new("json/nights/Night_008"),
            unitModifiers = UnitModifier.Default,
            survivorModifiers = SurvivorModifier.Default,
            spawnModifiers = SpawnModifier.Default,
            powerRating = 2,
            activeSurvivor =
            [
                .. Game.CoreContext.GetEntities(CoreMatcher.Survivor).Select(entity => entity.Survivor.SurvivorId),
            ],
            storyTemplateId = new("json/days/Setup_01"),
            nightIndex = 7,
            nightType = NightTypes.Story,
        };

    static void Reward() =>
        Game.CommandContext.CreateEntity().AddRewardResponseCommand(new() { loots = CreateLoots() });

    /// <summary>
    /// The rating is added before the reward, as two separate command entities.
    /// </summary>
    static void RateNight()
    {
        var rating = new TrophiesRatingConfig
        {
            trophies = 200,
            powerRating = 2000,
            activityBonus = 200,
        };
        Game.CommandContext.CreateEntity().AddTrophiesRatingResponseCommand(new() { trophiesRating = rating });
        Reward();
    }

    /// <summary>
    /// Each mission succeeds, whatever it was, and its id goes back with the result. The answer
    /// enters through the event message context, as ResponseProvider arranges for this response,
    /// and not through the command context.
    /// </summary>
    static void FinishMission(MissionId missionId)
    {
        var row = new MissionResultConfig
        {
            upToChance = 1,
            failRewardType = MissionFailRewardType.Small,
            sucessRewardType = MissionSuccessRewardType.Always,
        };
        var response = new FinishMissionResponse
        {
            missionId = missionId,
            loots = CreateLoots(),
            missionResult = new() { successful = true, resultConfig = row },
        };
        Game.EventMessageContext.CreateEntity().AddFinishMissionEventMessage(response);
    }

    /// <summary>
    /// Builds new objects on each call, so a receiver that changes its loot can't alter the next
    /// reward.
    /// </summary>
    static RewardData[] CreateLoots()
    {
        var food = new RewardBagItemId { group = RewardBagItemGroup.Resource, templateId = "Food" };
        return
        [
            new()
            {
                rewardId = "json/rewardLoot/Loot_ResourceBag_Common",
                rewardBags =
                [
                    new()
                    {
                        itemId = food,
                        amount = 5,
                        ids = [],
                    },
                ],
            },
        ];
    }
}
