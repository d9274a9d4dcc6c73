/*
 * Tells the server what the player does with buildings, from buying and moving to upgrading,
 * gathering and asking for resources. Messages that depend on game time put their values in
 * Details and leave the time to their base class; the others fill Parameters directly. None of
 * them handles its reply here, so the base classes decide what follows. The string keys are the
 * contract with the server, and stay the same if a C# parameter is renamed.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// Unlike BuildBuildingMessage, this names no survivor, and its time key is "buildGameTime" and not
/// "buildStartGameTime". The keys for building type, position and rotation are the same in both.
/// </summary>
public sealed class BuyBuildingMessage(
    IClient client,
    IUtcTimeService utcTimeService,
    GameTime gameTime,
    TemplateId buildingTemplateId,
    Int2 targetPosition,
    bool isRotated
) : NakamaTypeNamedLogGameTimeEventMessage(client, utcTimeService, gameTime, "buildGameTime")
{
    protected override RequestParameters Details =>
        [("buildingType", buildingTemplateId), ("targetPosition", targetPosition), ("isRotated", Flag(isRotated))];
}

/// <summary>
/// Serves both the rushed and the ordinary end of a construction; only the flag tells them apart.
/// </summary>
public sealed class FinishBuildingMessage(
    IClient client,
    IUtcTimeService utcTimeService,
    GameTime gameTime,
    BuildingId buildingId,
    bool isRushBuilding
) : NakamaTypeNamedLogGameTimeEventMessage(client, utcTimeService, gameTime, "constructionFinishGameTime")
{
    protected override RequestParameters Details =>
        [("buildingId", buildingId), ("isRushBuilding", Flag(isRushBuilding))];
}

public sealed class AssignNewSurvivorMessage(
    IClient client,
    IUtcTimeService utcTimeService,
    GameTime gameTime,
    BuildingId buildingId,
    SurvivorId survivorId,
    PausableActivityType pausableActivityType
) : NakamaTypeNamedLogGameTimeEventMessage(client, utcTimeService, gameTime, "continueGameTime")
{
    protected override RequestParameters Details =>
        [("buildingId", buildingId), ("survivorId", survivorId), ("pausableActivityType", pausableActivityType)];
}

/// <summary>
/// Takes no game time, so it derives from the plain base class and fills Parameters, not Details.
/// </summary>
public sealed class MoveBuildingMessage(IClient client, BuildingId buildingId, Int2 targetPosition, bool rotate)
    : NakamaTypeNamedLogEventMessage(client)
{
    protected override RequestParameters Parameters =>
        [("buildingId", buildingId), ("targetPosition", targetPosition), ("rotate", rotate)];
}

/// <summary>
/// Names only the building and no direction, so the request doesn't say which rotation the client
/// shows.
/// </summary>
public sealed class RotateBuildingMessage(IClient client, BuildingId buildingId)
    : NakamaTypeNamedLogEventMessage(client)
{
    protected override RequestParameters Parameters => [("buildingId", buildingId)];
}

/// <summary>
/// Starts an upgrade with a survivor assigned to it. FinishUpgradeMessage reports the end, under a
/// time key of its own.
/// </summary>
public sealed class UpgradeBuildingMessage(
    IClient client,
    IUtcTimeService utcTimeService,
    GameTime gameTime,
    BuildingId buildingId,
    SurvivorId assignedSurvivorId
) : NakamaTypeNamedLogGameTimeEventMessage(client, utcTimeService, gameTime, "upgradeStartGameTime")
{
    protected override RequestParameters Details =>
        [("buildingId", buildingId), ("assignedSurvivorId", assignedSurvivorId)];
}

/// <summary>
/// Shares the key "upgradeStartGameTime" with UpgradeBuildingMessage but names no survivor. A
/// change of that key concerns both.
/// </summary>
public sealed class UpgradeInstantBuildingMessage(
    IClient client,
    IUtcTimeService utcTimeService,
    GameTime gameTime,
    BuildingId buildingId
) : NakamaTypeNamedLogGameTimeEventMessage(client, utcTimeService, gameTime, "upgradeStartGameTime")
{
    protected override RequestParameters Details => [("buildingId", buildingId)];
}

public sealed class FinishUpgradeMessage(
    IClient client,
    IUtcTimeService utcTimeService,
    GameTime gameTime,
    BuildingId buildingId,
    bool isRushBuilding
) : NakamaTypeNamedLogGameTimeEventMessage(client, utcTimeService, gameTime, "upgradeFinishGameTime")
{
    protected override RequestParameters Details =>
        [("buildingId", buildingId), ("isRushBuilding", Flag(isRushBuilding))];
}

public sealed class StartGatherBuildingMessage(
    IClient client,
    IUtcTimeService utcTimeService,
    GameTime gameTime,
    BuildingId buildingId,
    SurvivorId assignedSurvivorId
) : NakamaTypeNamedLogGameTimeEventMessage(client, utcTimeService, gameTime, "startGatherGameTime")
{
    /// <summary>
    /// Among the building messages, only this one sets it; the end of a gathering keeps the base
    /// class's setting.
    /// </summary>
    protected override bool ValidateEconomy => true;
    protected override RequestParameters Details =>
        [("buildingId", buildingId), ("assignedSurvivorId", assignedSurvivorId)];
}

public sealed class FinishGatherBuildingMessage(
    IClient client,
    IUtcTimeService utcTimeService,
    GameTime gameTime,
    BuildingId buildingId,
    bool isRushBuilding
) : NakamaTypeNamedLogGameTimeEventMessage(client, utcTimeService, gameTime, "finishGatherGameTime")
{
    protected override RequestParameters Details =>
        [("buildingId", buildingId), ("isRushBuilding", Flag(isRushBuilding))];
}

/// <summary>
/// Passes no time key, so the default of the base class applies.
/// </summary>
public sealed class HarvestRealtimeBuildingMessage(
    IClient client,
    IUtcTimeService utcTimeService,
    GameTime gameTime,
    BuildingId buildingId
) : NakamaTypeNamedLogGameTimeEventMessage(client, utcTimeService, gameTime)
{
    protected override RequestParameters Details => [("buildingId", buildingId)];
}

public sealed class DestroyRuinMessage(
    IClient client,
    IUtcTimeService utcTimeService,
    GameTime gameTime,
    BuildingId buildingId
) : NakamaTypeNamedLogGameTimeEventMessage(client, utcTimeService, gameTime, "destroyGameTime")
{
    protected override RequestParameters Details => [("buildingId", buildingId)];
}

/// <summary>
/// Names the building by its template, since one that is yet to be built has no BuildingId. The
/// requests for repair and upgrade name an existing building instead.
/// </summary>
public sealed class RequestResourcesForBuildingMessage(
    IClient client,
    TemplateId buildingTemplateId,
    SurvivorId assignedSurvivorId
) : NakamaTypeNamedLogEventMessage(client)
{
    protected override RequestParameters Parameters =>
        [("buildingTemplateId", buildingTemplateId), ("assignedSurvivorId", assignedSurvivorId)];
}

public sealed class RequestResourcesForBuildingRepairMessage(
    IClient client,
    BuildingId buildingId,
    SurvivorId assignedSurvivorId
) : NakamaTypeNamedLogEventMessage(client)
{
    protected override RequestParameters Parameters =>
        [("buildingId", buildingId), ("assignedSurvivorId", assignedSurvivorId)];
}

/// <summary>
/// Fills Parameters with the same keys as the repair request, so only the type of the message tells
/// the two apart.
/// </summary>
public sealed class RequestResourcesForBuildingUpgradeMessage(
    IClient client,
    BuildingId buildingId,
    SurvivorId assignedSurvivorId
) : NakamaTypeNamedLogEventMessage(client)
{
    protected override RequestParameters Parameters =>
        [("buildingId", buildingId), ("assignedSurvivorId", assignedSurvivorId)];
}

public sealed class BuildBuildingMessage(
    IClient client,
    IBuild build,
    IUtcTimeService utcTimeService,
    GameTime gameTime,
    TemplateId buildingTemplateId,
    Int2 position,
    SurvivorId assignedSurvivorId,
    bool isRotated,
    BuildDurationResult buildDurationResult
) : NakamaTypeNamedLogGameTimeEventMessage(client, utcTimeService, gameTime, "buildStartGameTime")
{
    protected override RequestParameters Details =>
        [
            ("buildingType", buildingTemplateId),
            ("targetPosition", position),
            ("assignedSurvivorId", assignedSurvivorId),
            ("isRotated", Flag(isRotated)),
        ];

    protected override void AddScriptData(IRequestData scriptData)
    {
        // The base class adds its own script data here; without this call it would be missing from
        // the request.
        base.AddScriptData(scriptData);
        // Only debug builds send the duration that the client worked out, as an object under its
        // own key. The server therefore can't count on finding it.
        if (build.Debug)
            scriptData.AddJSONStringAsObject("validateBuildDurationResult", Json.SerializeCompact(buildDurationResult));
    }
}
