/*
 * Shows whether one difficulty of a day is open and whether it is selected, and asks for it on a
 * click. Stars and the day's unlocking both lead to the same check, while the selection comes from
 * the preparation info.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using Wrenfield.Dunmarrow.Diorama.Listener.UI;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The button of one difficulty. Each star that the night has brought opens the next.</summary>
public sealed class NightPreparationDayDifficultyMetaEntityView
    : MetaEntityStateView,
        IStarCountStateListener,
        IDayUnlockedStateListener,
        INightPreparationInfoUniqueStateListener
{
    /// <summary>
    /// Counts from zero and doubles as the number of stars needed.
    /// </summary>
    public int difficultyIndex;
    public BoolViews IsUnlockedViews = new();
    public BoolViews IsSelectedViews = new();

    /// <summary>
    /// Only requests the choice. The button is marked once the preparation info reports it.
    /// </summary>
    public void SelectDifficulty() => NewAction().AddSelectNightDifficultyAction(difficultyIndex);

    public void StarCountChanged(int newValue) => ShowUnlocked();

    public void StarCountRemoved() => ShowUnlocked();

    public void IsDayUnlockedChanged(bool newValue) => ShowUnlocked();

    public void NightPreparationInfoChanged(
        UIEntityId entityId,
        TemplateId newNightTemplateId,
        int newSelectedDifficulty
    ) => IsSelectedViews.Value = newSelectedDifficulty == difficultyIndex;

    public void NightPreparationInfoRemoved() => IsSelectedViews.Clear();

    protected override void InitializeListener(MetaEntityId identifier, IListenerHandle listener)
    {
        listener.AddStarCountStateListener(identifier, this);
        listener.AddDayUnlockedStateListener(identifier, this);
        listener.AddNightPreparationInfoUniqueStateListener(this);
    }

    protected override void CleanUp() => Views.Clear(IsUnlockedViews, IsSelectedViews);

    /// <summary>
    /// The day must be unlocked first, and a missing star count means zero. With 2 stars the
    /// indices 0, 1 and 2 are open and 3 is not, while index 0 needs no star.
    /// </summary>
    void ShowUnlocked() =>
        IsUnlockedViews.Value =
            Meta.TryGetEntityWithId(RawValue) is { IsDayUnlocked: true } day
            && (day.HasStarCount ? day.StarCount.Value : 0) >= difficultyIndex;
}
