/*
 * Maps the name of a server record to its type and, where it has one, its handler. The constructor
 * fills the table: some records get a type only, the others a handler that puts the record into a
 * component on a new entity, in the command or the event message context. Other code can add and
 * remove callbacks of its own through the same table. Whoever receives a record looks up its type
 * and handler by name.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public interface IClientResponse
{
    void Execute(IServerResponse response);
}

/// <summary>
/// Knows the type of each record that the server can send, and who applies it. Records are found by their names.
/// </summary>
public interface IResponseProvider
{
    /// <summary>
    /// Null means either that the name is unknown or that the record has no handler;
    /// TryGetResponseType tells the two apart.
    /// </summary>
    IClientResponse? TryGetResponse(string typeName);
    Type? TryGetResponseType(string typeName);

    /// <summary>A name has one handler at most.</summary>
    void RegisterResponse<T>(Action<T> callback)
        where T : IServerResponse;
    void RemoveResponse<T>()
        where T : IServerResponse;
}

/// <summary>
/// Hides T behind a common interface, so that callbacks for different records fit into one table.
/// </summary>
public sealed class ClientResponse<T>(Action<T> callback) : IClientResponse
{
    /// <summary>
    /// The cast throws if the record isn't a T, so the caller must pick the handler by the name of
    /// the record's own type.
    /// </summary>
    public void Execute(IServerResponse response) => callback((T)response);
}

public sealed class ResponseProvider : IResponseProvider
{
    /// <summary>
    /// The key is the type's short name without its namespace, so two record types of the same name
    /// can't both be registered.
    /// </summary>
    readonly Dictionary<string, (Type Type, IClientResponse? Handler)> known = [];
    readonly IContext[] contexts;

    public ResponseProvider(CommandContext commandContext, EventMessageContext eventMessageContext)
    {
        // Must be set before RegisterResponses, which searches these contexts for each component.
        contexts = [commandContext, eventMessageContext];
        RegisterResponses();
    }

    /// <summary>
    /// For an unknown name the lookup yields an empty pair, so the result is null and nothing is
    /// thrown.
    /// </summary>
    public IClientResponse? TryGetResponse(string typeName) => known.GetValueOrDefault(typeName).Handler;

    public Type? TryGetResponseType(string typeName) => known.GetValueOrDefault(typeName).Type;

    /// <summary>
    /// Add throws if the name is taken. To replace a handler from the constructor, such as the one
    /// for GameOverResponse, call RemoveResponse first.
    /// </summary>
    public void RegisterResponse<T>(Action<T> callback)
        where T : IServerResponse => known.Add(typeof(T).Name, (typeof(T), new ClientResponse<T>(callback)));

    /// <summary>
    /// Removes the type along with the handler, so TryGetResponseType no longer knows the record
    /// either. A name that isn't there is ignored.
    /// </summary>
    public void RemoveResponse<T>()
        where T : IServerResponse => known.Remove(typeof(T).Name);

    /// <summary>Registers a kind of record that reaches only the message that asked for it.</summary>
    void RegisterResponseType<T>() => known.Add(typeof(T).Name, (typeof(T), null));

    /// <summary>
    /// Registers a kind of record that becomes an entity, with a component that holds it whole.
    /// </summary>
    void RegisterResponse<TResponse, TComponent>()
        where TResponse : IServerResponse
        where TComponent : class, IResponseComponent<TResponse>, new()
    {
        // The context is found by asking which one knows the component type. A component that
        // neither knows throws here, while the provider is being built, and not later when a
        // record arrives.
        var context = Array.Find(contexts, candidate => IndexIn(candidate) >= 0)
            ?? throw new UnexpectedResponseTypeException(typeof(TComponent));
        // Worked out once and captured by the handler below, so no search is needed for each
        // record.
        var index = IndexIn(context);
        RegisterResponse<TResponse>(response =>
        {
            var entity = context.CreateEntity();
            var component = entity.CreateComponent<TComponent>(index);
            // Filled before AddComponent, because adding the component notifies the groups at once
            // and their listeners may read the value. CreateComponent may also return a pooled
            // component that still holds an earlier record.
            component.Value = response;
            entity.AddComponent(index, component);
        });

        // Gives -1 if the context doesn't know the component, hence the test for 0 or more above.
        static int IndexIn(IContext context) => Array.IndexOf(context.contextInfo.componentTypes!, typeof(TComponent));
    }

    void RegisterResponses()
    {
        // These need an entry so that their type can be found by name, though TryGetResponse gives
        // null for them.
        RegisterResponseType<RequestAccountResponse>();
        RegisterResponseType<AuthenticationSuccessResponse>();
        RegisterResponseType<LeaderboardDataResponse>();
        RegisterResponseType<FakeStoreSubscriptionsResponse>();
        RegisterResponseType<SocialConnectSuccessResponse>();
        RegisterResponseType<RequestServerTimeResponse>();
        RegisterResponseType<RequestCheatsResponse>();

        // The component decides the context, so the order and grouping of these lines have no
        // effect. Each record type may appear only once, or the constructor throws.
        RegisterResponse<RewardResponse, RewardEventMessageComponent>();
        RegisterResponse<FinishMissionResponse, FinishMissionEventMessageComponent>();
        RegisterResponse<StoreUpdateMessage, StoreUpdateEventMessageComponent>();
        RegisterResponse<PromotionStartMessage, StartPromotionEventMessageComponent>();
        RegisterResponse<SurvivorKnockoutResponse, KnockedoutSurvivorEventMessageComponent>();
        RegisterResponse<LeagueChangeEvent, LeagueChangeEventMessageComponent>();
        RegisterResponse<RatingBracketChangeEvent, RatingBracketChangeEventMessageComponent>();
        RegisterResponse<GetPlayerProfileResponse, PlayerProfileEventMessageComponent>();

        // For example, a record named StartNightResponse becomes a new entity in the command
        // context, whose StartNightResponseCommandComponent holds the record in Value.
        RegisterResponse<StartNightResponse, StartNightResponseCommandComponent>();
        RegisterResponse<LevelUpSurvivorResponse, LevelUpSurvivorResponseCommandComponent>();
        RegisterResponse<ClaimPlayerLevelRewardResponse, ClaimPlayerLevelRewardResponseCommandComponent>();
        RegisterResponse<ClaimPlayerDisplayNameResponse, ClaimPlayerDisplayNameResponseCommandComponent>();
        RegisterResponse<NewMercenaryResponse, NewMercenaryResponseCommandComponent>();
        RegisterResponse<RequestVillageResponse, RequestVillageResponseCommandComponent>();
        RegisterResponse<BuyShopLootCaseResponse, BuyShopLootCaseResponseCommandComponent>();
        RegisterResponse<BuyResourcesForBuildingResponse, BuyResourcesForBuildingResponseCommandComponent>();
        RegisterResponse<VirtualGoodResponse, VirtualGoodResponseCommandComponent>();
        RegisterResponse<BuyDailyOfferResponse, BuyDailyOfferResponseCommandComponent>();
        RegisterResponse<CostsResponse, CostsResponseCommandComponent>();
        RegisterResponse<GameOverResponse, GameOverResponseCommandComponent>();
        RegisterResponse<NewBuildingResponse, NewBuildingResponseCommandComponent>();
        RegisterResponse<SpawnBuildingResponse, SpawnBuildingResponseCommandComponent>();
        RegisterResponse<StartMissionResponse, StartMissionResponseCommandComponent>();
        RegisterResponse<CancelMissionResponse, CancelMissionResponseCommandComponent>();
        RegisterResponse<UpgradeBuildingResponse, UpgradeBuildingResponseCommandComponent>();
        RegisterResponse<ClaimDailyLoginRewardResponse, ClaimDailyLoginRewardResponseCommandComponent>();
        RegisterResponse<UpdatePlayerCountdownsResponse, UpdatePlayerCountdownsResponseCommandComponent>();
        RegisterResponse<RestartNightResponse, RestartNightResponseCommandComponent>();
        RegisterResponse<KillGoalResponse, KillGoalResponseCommandComponent>();
        RegisterResponse<ChangeBuildingResponse, ChangeBuildingResponseCommandComponent>();
        RegisterResponse<BuySubscriptionResponse, BuySubscriptionResponseCommandComponent>();
        RegisterResponse<EndSubscriptionResponse, EndSubscriptionResponseCommandComponent>();
        RegisterResponse<UpdateSubscriptionEndTimeResponse, UpdateSubscriptionEndTimeResponseCommandComponent>();
        // Record and component have different names here. The record is looked up as
        // LastHarvestedRealtimeResponse; the component's name plays no part in that.
        RegisterResponse<LastHarvestedRealtimeResponse, HarvestRealtimeBuildingResponseCommandComponent>();
        RegisterResponse<TrophiesRatingResponse, TrophiesRatingResponseCommandComponent>();
        RegisterResponse<PromotionPurchasedResponse, PromotionPurchasedResponseCommandComponent>();
        RegisterResponse<LoadVillageResponse, LoadVillageResponseCommandComponent>();
        RegisterResponse<GetLeagueInfoResponse, GetLeagueInfoResponseCommandComponent>();
        RegisterResponse<ClaimAdRewardResponse, ClaimAdRewardResponseCommandComponent>();
        RegisterResponse<SkipTimeByEnergyResponse, SkipTimeByEnergyResponseCommandComponent>();
        RegisterResponse<SpeedUpMissionResponse, SpeedUpMissionResponseCommandComponent>();
    }
}
