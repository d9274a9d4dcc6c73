/*
 * Feeds two parts of a survivor card: the current task and the adrenaline skill. In the first,
 * TaskChanged makes ShowKind read all the task flags from the entity. In the second, the set-up
 * registers listeners for one survivor while the base class's listener follows night and test
 * spawns; most flags are worked out together in Refresh, and OnUpdate moves the adrenaline bar.
 * Both clean up before taking a new survivor, so that a reused card doesn't keep old values.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>What the survivor of a card is doing. Nobody does two things, so all kinds of task share one timer.</summary>
public sealed class SurvivorPanelStatusUI : DioramaBehaviour
{
    public SurvivorStatusViewClass task = new();
    public BoolViews isOnMissionViews = new();
    public BoolViews isBuildingViews = new();
    public BoolViews isGatheringViews = new();
    public BoolViews isRecoveringViews = new();
    public BoolViews isUpgradingViews = new();

    /// <summary>Building, upgrading or gathering.</summary>
    public BoolViews isWorkingViews = new();

    IListenerHandle? listener;

    /// <summary>
    /// Subscribed once for the life of the object, so setting up another survivor doesn't add a
    /// second call.
    /// </summary>
    public SurvivorPanelStatusUI() => task.TaskChanged += ShowKind;

    [SceneIgnore]
    public void SetUpForSurvivor(CoreEntityId survivorEntityId)
    {
        // Comes before the new listener, whose first values would otherwise be cleared again.
        CleanUp();
        task.SetupListener(survivorEntityId, ListenerHandles.Take(ref listener));
    }

    public void CleanUp()
    {
        ListenerHandles.Return(ref listener);
        task.Clear();
        Views.Clear(
            isOnMissionViews,
            isBuildingViews,
            isGatheringViews,
            isRecoveringViews,
            isUpgradingViews,
            isWorkingViews
        );
    }

    protected override void OnDestroy() => ListenerHandles.Return(ref listener);

    void ShowKind(CoreEntity survivor)
    {
        // The answer to one mission must not count for the next.
        task.responseReceived.Value &= survivor.HasOnMission;
        isBuildingViews.Value = survivor.HasSurvivorIsConstructing;
        isUpgradingViews.Value = survivor.HasSurvivorIsUpgrading;
        isGatheringViews.Value = survivor.HasSurvivorIsGathering;
        isOnMissionViews.Value = survivor.HasOnMission;
        // Recovery is read from the account in Meta, while the other kinds are components of the
        // survivor entity. No account means not recovering.
        isRecoveringViews.Value = Meta.AccountOf(survivor) is { IsRecovering: true };
        // Has to come last, since it combines three flags set above.
        isWorkingViews.Value = isBuildingViews.Value || isUpgradingViews.Value || isGatheringViews.Value;
    }
}

/// <summary>The adrenaline of a card's survivor, and the button of the skill that it buys.</summary>
public sealed class SurvivorSkillUI
    : UIListenerBaseBehaviour,
        ITestUnitSpawnContextStateListener,
        ISurvivorSkillUnlockedStateListener,
        IAdrenalineCurrentStateListener,
        IAdrenalineMaxStateListener,
        IAdrenalineFullStateListener,
        ISurvivorSkillActiveStateListener,
        ISurvivorSkillDurationStateListener,
        ISurvivorTotalSkillDurationStateListener,
        ISurvivorSkillActivationPendingStateListener
{
    const float GlideSeconds = 1;

    public BoolViews AdrenalineFullViews = new();

    /// <summary>The skill can be used now.</summary>
    public BoolViews ButtonSliderToggleViews = new();
    public BoolViews SurvivorSkillUnlockedViews = new();
    public BoolViews NightActiveAndSkillUnlockedViews = new();
    public BoolViews ActivationPendingViews = new();
    public BoolViews SurvivorSkillCurrentlyActiveViews = new();
    public FloatViews CurrentAdrenalineViews = new();
    public FloatViews MaxAdrenalineViews = new();
    public FloatViews SurvivorSkillCurrentDurationViews = new();
    public FloatViews SurvivorTotalSkillDurationViews = new();

    /// <summary>
    /// Belongs to the survivor and is exchanged on each set-up. The night and test spawn listeners
    /// hang on the handle that Initialize receives, so changing survivors doesn't touch them.
    /// </summary>
    IListenerHandle? survivorListener;
    CoreEntityId survivorEntityId;
    /// <summary>
    /// The value the bar is heading for. With the two fields below it describes the glide: where it
    /// began and how long it has run.
    /// </summary>
    float adrenaline;
    float glideStart;
    float glidedSeconds;

    [SceneIgnore]
    public void SetUpForSurvivor(CoreEntityId survivor)
    {
        CleanUp();
        survivorEntityId = survivor;
        var handle = ListenerHandles.Take(ref survivorListener);
        // The unlocked state is listened to on the entity that ActiveSurvivor names, the rest on
        // the survivor itself. Without that component no unlock callback is registered, but
        // Refresh still reads the state from the account.
        if (Core.TryGetEntityWithId(survivor) is { HasActiveSurvivor: true } entity)
            handle.AddSurvivorSkillUnlockedStateListener(entity.ActiveSurvivor.Value, this);
        handle.AddAdrenalineCurrentStateListener(survivor, this);
        handle.AddAdrenalineMaxStateListener(survivor, this);
        handle.AddSurvivorSkillActiveStateListener(survivor, this);
        handle.AddAdrenalineFullStateListener(survivor, this);
        handle.AddSurvivorSkillDurationStateListener(survivor, this);
        handle.AddSurvivorTotalSkillDurationStateListener(survivor, this);
        handle.AddSurvivorSkillActivationPendingStateListener(survivor, this);
        // Works out the combined flags once, without waiting for a callback; the id must be set by
        // now.
        Refresh();
    }

    public override void CleanUp()
    {
        ListenerHandles.Return(ref survivorListener);
        (survivorEntityId, adrenaline, glideStart, glidedSeconds) = (CoreEntityId.Empty, 0, 0, 0);
        Views.Clear(ButtonSliderToggleViews, AdrenalineFullViews, CurrentAdrenalineViews, MaxAdrenalineViews);
        Views.Clear(SurvivorSkillCurrentDurationViews, SurvivorTotalSkillDurationViews, SurvivorSkillUnlockedViews);
        Views.Clear(NightActiveAndSkillUnlockedViews, ActivationPendingViews, SurvivorSkillCurrentlyActiveViews);
    }

    public void OnSurvivorSkillClick() => NewAction().AddSurvivorSkillAction(survivorEntityId);

    public void IsTestUnitSpawnChanged(bool newValue) => Refresh();

    public void IsSurvivorSkillUnlockedChanged(bool newValue) => Refresh();

    public void IsAdrenalineFullChanged(bool newValue) => Refresh();

    public void IsSurvivorSkillActiveChanged(bool newValue) => Refresh();

    /// <summary>
    /// Goes straight to its view, because no flag in Refresh depends on it.
    /// </summary>
    public void IsSurvivorSkillActivationPendingChanged(bool newValue) => ActivationPendingViews.Value = newValue;

    /// <summary>
    /// The glide starts from what is shown, not from the last target, so the bar doesn't jump. With
    /// 20 shown and 60 arriving, it stands at 30 after a quarter of a second; if 80 arrives then,
    /// it goes on from 30.
    /// </summary>
    public void AdrenalineCurrentChanged(float newValue) =>
        (glideStart, adrenaline, glidedSeconds) = (CurrentAdrenalineViews.Value, newValue, 0);

    public void AdrenalineCurrentRemoved() { }

    public void AdrenalineMaxChanged(float newValue) => MaxAdrenalineViews.Value = newValue;

    public void AdrenalineMaxRemoved() { }

    /// <summary>
    /// Having a duration is what counts as active here, so each change sets the flag too. The
    /// removal clears only the flag and leaves the last number.
    /// </summary>
    public void SurvivorSkillDurationChanged(int newValue) =>
        (SurvivorSkillCurrentDurationViews.Value, SurvivorSkillCurrentlyActiveViews.Value) = (newValue, true);

    public void SurvivorSkillDurationRemoved() => SurvivorSkillCurrentlyActiveViews.Value = false;

    public void SurvivorTotalSkillDurationChanged(int newValue) => SurvivorTotalSkillDurationViews.Value = newValue;

    public void SurvivorTotalSkillDurationRemoved() { }

    protected override void Initialize(IListenerHandle listener)
    {
        // The argument is ignored, since Refresh reads the night from Core itself.
        listener.AddNightContextStateListener(new NightWatch(_ => Refresh()));
        listener.AddTestUnitSpawnContextStateListener(this);
    }

    protected override void OnUpdate()
    {
        // Outside a night or with the skill locked the glide stands still, and it resumes from the
        // same point later.
        if (!NightActiveAndSkillUnlockedViews.Value)
            return;

        // The cap keeps the fraction at 1 or below, so a long frame can't carry the bar past its
        // target.
        glidedSeconds = Math.Min(glidedSeconds + Time.Delta, GlideSeconds);
        CurrentAdrenalineViews.Value = float.Lerp(glideStart, adrenaline, glidedSeconds / GlideSeconds);
    }

    void Refresh()
    {
        // Night callbacks can come while the card has no survivor; the views then stay as they
        // are.
        if (Core.TryGetEntityWithId(survivorEntityId) is not { } survivor)
            return;

        var isNight = Core.HasNight || Core.IsTestUnitSpawn;
        SurvivorSkillUnlockedViews.Value = Meta.AccountOf(survivor) is { IsSurvivorSkillUnlocked: true };
        // Each flag builds on those set before it, so the order counts. At night with full
        // adrenaline and the skill already active, AdrenalineFullViews is true but the button
        // stays off; by day only the unlocked flag can be true.
        NightActiveAndSkillUnlockedViews.Value = isNight && SurvivorSkillUnlockedViews.Value;
        AdrenalineFullViews.Value = isNight && survivor.IsAdrenalineFull;
        ButtonSliderToggleViews.Value = AdrenalineFullViews.Value && !survivor.IsSurvivorSkillActive;
    }
}
