using Parley;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Has the posters fetched for the billboards that the group beside it lists.</summary>
public sealed class ParleyInGameAdUIBehaviour : DioramaBehaviour
{
    bool isLoading;
    string? language;

    // Posters have words on them, so another language needs others.
    protected override void OnUpdate()
    {
        if (isLoading || language == Localization.Current)
            return;

        (isLoading, language) = (true, Localization.Current);
        Get<ParleyInGameAdGroup>()?.Release();
        // A preview of the board has no services, and its billboards stay bare.
        Singletons.Parley?.LoadInGameAds(null, OnCompleted);
    }

    protected override void OnDestroy() => ParleyInGameAds.SetImpressionCamera(null);

    void OnCompleted(bool successful)
    {
        // The answer can come after the game was loaded anew. The next behaviour has then asked for itself.
        if (IsDestroyed)
            return;

        isLoading = false;
        if (!successful)
        {
            Log.Error("LoadInGameAds was not successful");
        }
        else if (Get<ParleyInGameAdGroup>() is { } group)
        {
            group.Configure();
            ParleyInGameAds.SetImpressionCamera(Camera.Main);
        }
        else
        {
            Log.Error($"{SceneObject.Name} needs ParleyInGameAdGroup component");
        }
    }
}
