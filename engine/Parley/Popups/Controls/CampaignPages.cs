namespace Parley;

/// <summary>
/// Leafs through the campaigns of a pop-up, past the last one back to the first: by two buttons, by a swipe, with a dot
/// for each campaign. One alone has none of these.
/// </summary>
sealed class CampaignPages(
    SceneObject? previousButton,
    SceneObject? nextButton,
    ParleyPositionIndicatorList? dots,
    ParleyGestureDetector? swipes
)
{
    Action<int>? show;
    int count;
    int current;

    public void Open(int count, int current, Action<int> show)
    {
        if (this.show is not null)
        {
            Log.Warning("Called Configure without having called Release since the last Configure call.");
            Close();
        }
        (this.count, this.current, this.show) = (count, current, show);
        var isMany = count > 1;
        previousButton?.SetActive(isMany);
        nextButton?.SetActive(isMany);
        dots?.SceneObject.SetActive(isMany);
        dots?.Configure(current, isMany ? count : 0);
        swipes?.OnGestureDetected += OnGestureDetected;
    }

    public void Close()
    {
        dots?.Release();
        swipes?.OnGestureDetected -= OnGestureDetected;
        show = null;
    }

    public void Turn(int way)
    {
        if (show is null || count == 0)
            return;
        current = (current + way + count) % count;
        dots?.SetCurrentPosition(current);
        show(current);
    }

    // The press goes through the button, so that it counts as one.
    void OnGestureDetected(ParleyGesture gesture)
    {
        if (count <= 1 || gesture.Gesture is not ParleySwipeGesture swipe)
            return;
        if ((swipe.Swipe.X < 0 ? nextButton : previousButton) is { } button)
            SceneObjectUtils.SimulateButtonPress(button);
    }
}
