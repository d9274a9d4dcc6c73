/*
 * Shows the level, experience and progress of the loaded player, and fires a trigger when the
 * level rises. The context listener attaches three listeners to the player's entity and takes them
 * off when there is none. Experience and level can arrive in either order, because both work out
 * the progress again.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class PlayerLevelUI
    : UIListenerBaseBehaviour,
        ILoadedPlayerContextStateListener,
        IExperienceStateListener,
        ILevelStateListener,
        IMaxLevelStateListener
{
    public IntViews levelViews = new();
    public FloatViews maxExpViews = new();
    public FloatViews currentExpViews = new();
    public FloatViews progressViews = new();
    public BoolViews isMaxLevel = new();
    public TriggerViews levelGainedViews = new();

    /// <summary>
    /// The last level that was told. The first one that comes is no gain, so this is null before it.
    /// </summary>
    int? knownLevel;

    public void IsLoadedPlayerChanged(bool newValue)
    {
        if (Meta.LoadedPlayerEntity is { } player)
        {
            listener?.ReplaceExperienceStateListener(player.id, this);
            listener?.ReplaceLevelStateListener(player.id, this);
            listener?.ReplaceMaxLevelStateListener(player.id, this);
        }
        else
        {
            listener?.TryRemoveExperienceStateListener();
            listener?.TryRemoveLevelStateListener();
            listener?.TryRemoveMaxLevelStateListener();
        }
    }

    public void ExperienceChanged(float newValue)
    {
        currentExpViews.Value = newValue;
        UpdateProgress();
    }

    /// <summary>
    /// Takes the normal path with 0, so the progress falls to 0 as well.
    /// </summary>
    public void ExperienceRemoved() => ExperienceChanged(0);

    public void LevelChanged(int newValue)
    {
        levelViews.Value = newValue;
        // A level without a balance entry gives 0, which UpdateProgress reads as no progress.
        maxExpViews.Value = Meta.Balance.TryGetPlayerLevel(newValue)?.expNeededForLevelUp ?? 0;
        UpdateProgress();
        // A comparison with null is false, so the first level stays silent. After a 4, a 5 fires
        // the trigger, but a second 5 does not.
        if (newValue > knownLevel)
            levelGainedViews.Trigger();
        knownLevel = newValue;
    }

    public void LevelRemoved()
    {
        // Without this, the next player's first level could pass for a gain.
        knownLevel = null;
        Views.Clear(levelViews, isMaxLevel);
    }

    public void IsMaxLevelChanged(bool newValue) => isMaxLevel.Value = newValue;

    /// <summary>
    /// With 30 of 120 points this gives 0.25. The check for 0 avoids a division by zero.
    /// </summary>
    public void UpdateProgress() =>
        progressViews.Value = maxExpViews.Value == 0 ? 0 : currentExpViews.Value / maxExpViews.Value;

    protected override void BeforeInitialize()
    {
        LevelRemoved();
        Views.Clear(maxExpViews, currentExpViews, progressViews);
    }

    protected override void Initialize(IListenerHandle listener) => listener.AddLoadedPlayerContextStateListener(this);
}
