/*
 * Starts a headless engine host, loads one sample scene into it and steps once, so that a test
 * finds the scene already running. Find searches the loaded scene, while Wait and PressBack move
 * the engine on. The static builders turn a few arguments into campaign and history records by way
 * of JSON. Disposing a run disposes its host.
 */
using System.Text.Json.Nodes;

namespace Parley.Tests;

/// <summary>One of the kit's sample scenes, without a window.</summary>
sealed class SampleRun : IDisposable
{
    readonly SceneObject scene;

    public SampleRun(string name = "DefaultSampleLandscape")
    {
        Host = new(HostOptions.Headless());
        scene = Host.Load($"Scenes/{name}");
        Host.Step();
    }

    public EngineHost Host { get; }
    /// <summary>
    /// Read from the static instance on each access. Once another scene has replaced the facade
    /// this gives the new one, so a test that needs the old one must hold on to it.
    /// </summary>
    public ParleyConnectInternal Connect => ParleyConnectInternal.baseInstance!;

    public static ParleyCampaign Campaign(int number) =>
        new ParleyCampaignInternal(
            new JsonObject
            {
                ["campaign_id"] = $"C{number}",
                ["campaign_name"] = $"Campaign {number}",
                ["end_date"] = "2999-01-01 00:00:00",
                ["campaign_promo_image"] = ParleyLocalTestAPI.DefaultImageUrl,
            }
        );

    /// <summary>
    /// The flags in ways become two separate texts: Visit alone gives "true" for direct and "false"
    /// for email redemption.
    /// </summary>
    public static ParleyCampaignHistory Prize(
        ParleyRedemptionMethod method,
        ParleyRedemptionDisplayFlags ways = ParleyRedemptionDisplayFlags.Everything
    ) =>
        new ParleyCampaignHistoryInternal(
            new JsonObject
            {
                ["campaign_id"] = "C1",
                ["campaign_name"] = "Campaign 1",
                ["redemption_method"] = method.ToString(),
                ["redemption_code"] = "ABCD",
                ["redemption_url"] = ParleyLocalTestAPI.DefaultRedemptionUrl,
                ["direct_redemption_allowed"] = ways.HasFlag(ParleyRedemptionDisplayFlags.Visit) ? "true" : "false",
                ["email_redemption_allowed"] = ways.HasFlag(ParleyRedemptionDisplayFlags.Email) ? "true" : "false",
                ["campaign_logo_image"] = ParleyLocalTestAPI.DefaultImageUrl,
                ["prize_image"] = ParleyLocalTestAPI.DefaultImageUrl,
            }
        );

    public T Find<T>()
        where T : class => scene.GetInChildren<T>(includeInactive: true)!;

    /// <summary>Runs for a while, by default long enough for a pop-up to come or go.</summary>
    public void Wait(float seconds = 0.5f) => Host.Run((int)(seconds * 30));

    /// <summary>
    /// Both key events are queued before any frame runs. The wait then runs 0.5 × 30 = 15 frames
    /// for the pop-up to react.
    /// </summary>
    public void PressBack()
    {
        Host.Input.KeyDown(Key.Escape);
        Host.Input.KeyUp(Key.Escape);
        Wait();
    }

    public void Dispose() => Host.Dispose();
}
