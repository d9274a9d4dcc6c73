/*
 * Turns the mute and unmute actions for music and sound into two flags on the UI context. Each
 * system answers one action and sets its flag to a fixed value, so repeating an action changes
 * nothing. The systems share no state beyond those flags, and when opposite actions arrive the one
 * handled last decides. The choice is not stored here.
 */
namespace Wrenfield.Dunmarrow.Diorama.Actions;

[Children(
    typeof(SetMusicMutedOnMuteMusicActionSystem),
    typeof(RemoveMusicMutedOnUnmuteMusicActionSystem),
    typeof(SetSoundMutedOnMuteSoundActionSystem),
    typeof(RemoveSoundMutedOnUnmuteSoundActionSystem)
)]
public sealed partial class AudioFeature : Feature;

sealed class SetMusicMutedOnMuteMusicActionSystem(ActionContext actions, UIContext ui)
    : ActionSystem(actions, ActionMatcher.MuteMusicAction)
{
    protected override void ExecuteOnEach(ActionEntity action) => ui.IsMusicMuted = true;
}

sealed class RemoveMusicMutedOnUnmuteMusicActionSystem(ActionContext actions, UIContext ui)
    : ActionSystem(actions, ActionMatcher.UnmuteMusicAction)
{
    protected override void ExecuteOnEach(ActionEntity action) => ui.IsMusicMuted = false;
}

sealed class SetSoundMutedOnMuteSoundActionSystem(ActionContext actions, UIContext ui)
    : ActionSystem(actions, ActionMatcher.MuteSoundAction)
{
    protected override void ExecuteOnEach(ActionEntity action) => ui.IsSoundMuted = true;
}

sealed class RemoveSoundMutedOnUnmuteSoundActionSystem(ActionContext actions, UIContext ui)
    : ActionSystem(actions, ActionMatcher.UnmuteSoundAction)
{
    protected override void ExecuteOnEach(ActionEntity action) => ui.IsSoundMuted = false;
}
