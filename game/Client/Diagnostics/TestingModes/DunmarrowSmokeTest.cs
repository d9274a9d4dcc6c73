namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Plays each night without a player: it calls the enemies and keeps the automatic defence on.</summary>
public sealed class DunmarrowSmokeTest : DioramaBehaviour
{
    const float CooldownSeconds = 0.5f;

    float actionCooldown;

    protected override void OnUpdate()
    {
        var contexts = DioramaContexts.SharedInstance;
        var core = contexts.Contexts.core;
        if (Time.UnscaledNow < actionCooldown)
            return;

        if (core is { HasNight: true, IsNightSpawningStart: false })
        {
            contexts.Contexts.command.CreateEntity().IsStartNightSpawnCommand = true;
            actionCooldown = Time.UnscaledNow + CooldownSeconds;
        }
        if (core.HasAutoDefend ? !core.AutoDefend.Enabled : core.HasNight)
            contexts.Action.CreateEntity().AddAutoDefendAction(true);
    }
}
