namespace Parley;

/// <summary>Tells <see cref="ParleyEvents"/> of each press before anybody acts on it. The scene binds its button's click to it.</summary>
public class ParleyButton : DioramaBehaviour
{
    public SceneEvent onClick { get; } = new();

    public virtual void OnButtonPressed()
    {
        ParleyEvents.SendEvent(ParleyEvent.PressButtonEvent(SceneObject));
        onClick.Invoke();
    }

    /// <summary>Makes this the button's only listener.</summary>
    internal void SetListener(Action listener)
    {
        onClick.Clear();
        onClick.Add(listener);
    }
}

/// <summary>A button that takes no press while requests are under way.</summary>
public class ParleyRequestButton : DioramaBehaviour
{
    int _ongoingRequestCount;

    public Button Button { get; set; } = null!;

    [SceneField]
    SceneObject? _spinner { get; set; }

    public virtual void StartRequest() => SetOngoingRequestUIEnabled(++_ongoingRequestCount > 0);

    public virtual void EndRequest() => SetOngoingRequestUIEnabled(--_ongoingRequestCount > 0);

    protected virtual void SetOngoingRequestUIEnabled(bool enabled)
    {
        Button.Interactable = !enabled;
        _spinner?.SetActive(enabled);
    }
}

/// <summary>Claims a campaign's prize. Its object has the two other buttons as well.</summary>
public class ParleyClaimButton : DioramaBehaviour
{
    ParleyRequestButton? _requestButton;

    public ParleyButton Button { get; private set; } = null!;

    public virtual void Claim(string? userId, ParleyCampaign? campaign, OnClaimCampaignCompleted? onClaimed)
    {
        _requestButton!.StartRequest();
        ParleyConnect.instance!.ClaimCampaignPrize(userId, campaign, (reward, responseCode, message) =>
            OnClaimed(reward, responseCode, message, onClaimed)
        );
    }

    protected override void OnWake() => (Button, _requestButton) = (Get<ParleyButton>()!, Get<ParleyRequestButton>());

    protected virtual void OnClaimed(
        ParleyCampaignReward? reward,
        ParleyConnectResponseCode responseCode,
        string? message,
        OnClaimCampaignCompleted? callback
    )
    {
        Alive(_requestButton)?.EndRequest();
        callback?.Invoke(reward, responseCode, message);
    }
}
