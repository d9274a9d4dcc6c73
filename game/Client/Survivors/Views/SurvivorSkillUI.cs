/*
 * Shows one survivor's adrenaline and skill state, and sends the skill action on a click.
 * SetUpForSurvivor binds the view to a survivor through a listener handle of its own, while the
 * night and test-spawn listeners sit on the handle given to Initialize. Callbacks that affect the
 * button all go to Refresh, which works the flags out again from the entities, and the others
 * write straight to their view. DoUpdate glides the adrenaline shown towards the last value
 * reported.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The adrenaline of a card's survivor, and the button of the skill that it buys.</summary>
public sealed class SurvivorSkillUI
    : UIListenerBaseBehaviour,
        IUpdatable,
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

    /// <summary>Whether the skill can be used now.</summary>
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
    /// Holds the listeners of the current survivor only, so that they can be returned in CleanUp
    /// without touching those registered in Initialize.
    /// </summary>
    IListenerHandle? survivorListener;
    CoreEntityId survivorEntityId;
    /// <summary>
    /// The value the glide is heading for. The value on screen is in CurrentAdrenalineViews and may
    /// lag behind it.
    /// </summary>
    float adrenaline;
    float glideStart;
    float glidedSeconds;

    [SceneIgnore]
    public void SetUpForSurvivor(CoreEntityId survivor)
    {
        // Has to come before the id is stored, because CleanUp resets the id along with the glide
        // and the views.
        CleanUp();
        survivorEntityId = survivor;
        var handle = ListenerHandles.Take(ref survivorListener);
        // The unlocked flag lives on the meta entity of the survivor, so this listener takes the
        // ActiveSurvivor id, while those below take the core id. Without an active survivor it is
        // left out.
        if (Core.TryGetEntityWithId(survivor) is { HasActiveSurvivor: true } entity)
            handle.AddSurvivorSkillUnlockedStateListener(entity.ActiveSurvivor.Value, this);
        handle.AddAdrenalineCurrentStateListener(survivor, this);
        handle.AddAdrenalineMaxStateListener(survivor, this);
        handle.AddSurvivorSkillActiveStateListener(survivor, this);
        handle.AddAdrenalineFullStateListener(survivor, this);
        handle.AddSurvivorSkillDurationStateListener(survivor, this);
        handle.AddSurvivorTotalSkillDurationStateListener(survivor, this);
        handle.AddSurvivorSkillActivationPendingStateListener(survivor, this);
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

    public void DoUpdate()
    {
        // The glide stands still while the skill is locked or it is not night, and goes on from
        // the same point afterwards.
        if (!NightActiveAndSkillUnlockedViews.Value)
            return;

        glidedSeconds = Math.Min(glidedSeconds + Time.Delta, GlideSeconds);
        // Going from 20 to 60, a quarter of a second gives 20 + 40 * 0.25 = 30. The elapsed time
        // is capped at GlideSeconds, so the result stops at the target.
        CurrentAdrenalineViews.Value = float.Lerp(glideStart, adrenaline, glidedSeconds / GlideSeconds);
    }

    public void IsTestUnitSpawnChanged(bool newValue) => Refresh();

    public void IsSurvivorSkillUnlockedChanged(bool newValue) => Refresh();

    public void IsAdrenalineFullChanged(bool newValue) => Refresh();

    public void IsSurvivorSkillActiveChanged(bool newValue) => Refresh();

    public void IsSurvivorSkillActivationPendingChanged(bool newValue) => ActivationPendingViews.Value = newValue;

    /// <summary>
    /// Each change starts a new glide from the number on screen, so the bar does not jump. If 30 is
    /// shown on the way to 60 and 80 arrives, it runs from 30 to 80 in a full second.
    /// </summary>
    public void AdrenalineCurrentChanged(float newValue) =>
        (glideStart, adrenaline, glidedSeconds) = (CurrentAdrenalineViews.Value, newValue, 0);

    public void AdrenalineCurrentRemoved() { }

    public void AdrenalineMaxChanged(float newValue) => MaxAdrenalineViews.Value = newValue;

    public void AdrenalineMaxRemoved() { }

    /// <summary>
    /// The presence of a duration is what marks the skill as active here. When it is removed the
    /// flag drops, but the last duration stays in its view.
    /// </summary>
    public void SurvivorSkillDurationChanged(int newValue) =>
        (SurvivorSkillCurrentDurationViews.Value, SurvivorSkillCurrentlyActiveViews.Value) = (newValue, true);

    public void SurvivorSkillDurationRemoved() => SurvivorSkillCurrentlyActiveViews.Value = false;

    public void SurvivorTotalSkillDurationChanged(int newValue) => SurvivorTotalSkillDurationViews.Value = newValue;

    public void SurvivorTotalSkillDurationRemoved() { }

    protected override void Initialize(IListenerHandle listener)
    {
        listener.AddNightContextStateListener(new NightWatch(_ => Refresh()));
        listener.AddTestUnitSpawnContextStateListener(this);
    }

    void Refresh()
    {
        // With no entity for the id, as may be the case before a survivor is set, the flags keep
        // their values.
        if (Core.TryGetEntityWithId(survivorEntityId) is not { } survivor)
            return;

        // A test spawn counts as night, so the skill can also be shown and used there.
        var isNight = Core.HasNight || Core.IsTestUnitSpawn;
        SurvivorSkillUnlockedViews.Value = Meta.AccountOf(survivor) is { IsSurvivorSkillUnlocked: true };
        NightActiveAndSkillUnlockedViews.Value = isNight && SurvivorSkillUnlockedViews.Value;
        // Written before the button's flag, which reads it back. The button thus needs night, full
        // adrenaline and a skill that is not already running; it does not look at the unlocked
        // flag.
        AdrenalineFullViews.Value = isNight && survivor.IsAdrenalineFull;
        ButtonSliderToggleViews.Value = AdrenalineFullViews.Value && !survivor.IsSurvivorSkillActive;
    }
}
