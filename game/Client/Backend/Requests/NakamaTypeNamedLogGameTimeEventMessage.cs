namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>A call that tells when the player acted, since it may have waited in the queue.</summary>
public abstract class NakamaTypeNamedLogGameTimeEventMessage(
    IClient client,
    IUtcTimeService utcTimeService,
    GameTime gameTime,
    string gameTimeKey = "gameTime"
) : NakamaTypeNamedLogEventMessage(client)
{
    public bool IsInvalidGameTime => gameTime.seconds < 0;

    protected sealed override RequestParameters Parameters => [(gameTimeKey, gameTime), .. Details];

    /// <summary>The parameters after the game time.</summary>
    protected virtual RequestParameters Details => [];

    protected override void AddScriptData(IRequestData scriptData)
    {
        base.AddScriptData(scriptData);
        if (IsInvalidGameTime)
            scriptData.AddObject(
                "invalidGameTimeDebugInfo",
                new GSRequestData()
                    .AddNumber("nowInSeconds", utcTimeService.NowInSeconds)
                    .AddString("gameTime", Json.Serialize(gameTime))
            );
    }
}
