using System.Diagnostics.CodeAnalysis;
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The story's nights as one long road, in packs. It opens at the night that comes next.</summary>
public sealed class DaySelectView
    : MetaEntityGenericScrollSnapGroupStateView<DayPackView>,
        IDayPackEventListener,
        ISelectedStoryAnyStateListener,
        ITotalStarCountStateListener
{
    // These two are for a layout whose own motion glides in. The list itself opens with a jump.
    public float OnOpenScrollOffset = 0.5f;
    public float OnOpenScrollSpeed = 0.1f;

    /// <summary>How many days before the current one are in view.</summary>
    public int TargetBeforeDayCount;
    public BoolViews IsFirstEntryVisibleViews = new();
    public BoolViews IsLastEntryVisibleViews = new();
    public IntViews maxStarCount = new();
    public IntViews currentStarCount = new();

    /// <summary>Other looks for the first packs, by their index.</summary>
    public List<string> dayPackAssets = [];

    /// <summary>Where the packs go, if not into the content of the scroll rect.</summary>
    public Transform? EntriesParent;

    MetaEntityId selectedStoryEntityId;

    protected override Transform UseAsParent => EntriesParent ?? base.UseAsParent;

    MetaEntity? CurrentDay => Meta.TryGetEntityWithCurrentDayOfStory(selectedStoryEntityId);

    public void PrepareCurrentNight()
    {
        if (CurrentDay is { } next)
            NewAction().AddNightPreparationAction(next.DayTemplateId.Value);
    }

    public void SetSelectedStoryEntityId(MetaEntityId storyEntityId)
    {
        selectedStoryEntityId = storyEntityId;
        ResetScrollSnap();
        ComponentAddedOrRemoved(GetEntityIds());
        MoveToCurrent();
        listener?.TryRemoveTotalStarCountStateListener();
        if (!storyEntityId.IsEmpty())
            listener?.AddTotalStarCountStateListener(storyEntityId, this);
    }

    public void MoveToCurrent() => JumpScrollToCurrentDayOfStory(initial: false);

    public void TestToFirst() => MoveToFirst();

    public void TestToLast() => MoveToLast();

    public void TestToCurrent() => MoveToCurrent();

    public void JumpScrollToCurrentDayOfStoryOrLastSavedScrollPosition() =>
        JumpScrollToCurrentDayOfStory(initial: true);

    /// <param name="initial">The list has just opened. It jumps without motion either way.</param>
    public void JumpScrollToCurrentDayOfStory(bool initial)
    {
        if (CurrentDay is not { HasPartOfDayPack: true, PartOfDayPack: var place })
            return;

        var pack = Meta.GetEntityWithId(place.DayPackEntityId);
        var days = Meta.GetEntitiesWithPartOfDayPack(pack.id).Count;
        // The list's own jump stops at the start of the last pack, and would hide the nights behind it.
        Model.JumpTo(Math.Max(0, pack.DayPack.Index + (float)(place.Index - TargetBeforeDayCount) / days));
    }

    [SuppressMessage("Usage", "CA2201", Justification = "It is the index of a list.")]
    public override MetaEntityId RequireEntityIdForIndex(int index)
    {
        ShowEnds(index, isVisible: true);
        return Meta.TryGetEntityWithDayPackOfStory(selectedStoryEntityId, index)?.id
            ?? throw new IndexOutOfRangeException($"Index {index} is out of range!");
    }

    public override void ReleaseEntityId(MetaEntityId entityId, int index) => ShowEnds(index, isVisible: false);

    public void DayPackAddedOrRemoved(ICollection<MetaEntityId> entityIds) => ComponentAddedOrRemoved(entityIds);

    public void IsSelectedStoryChanged(MetaEntityId entityId, bool newValue)
    {
        if (newValue || entityId == selectedStoryEntityId)
            SetSelectedStoryEntityId(newValue ? entityId : MetaEntityId.Empty);
    }

    public void TotalStarCountChanged(int newCurrent, int newMax) =>
        (currentStarCount.Value, maxStarCount.Value) = (newCurrent, newMax);

    public void TotalStarCountRemoved() { }

    protected override IMatcher<MetaEntity> GetMatcher() => MetaMatcher.DayPack;

    protected override bool Filter(MetaEntityId entity) =>
        GetEntity(entity)?.DayPack.StoryEntityId == selectedStoryEntityId;

    protected override AssetPath GetAssetPath(MetaEntityId entity) =>
        dayPackAssets.ElementAtOrDefault(GetEntity(entity)!.DayPack.Index) is { } path
            ? AssetPath.FromPath(path)
            : base.GetAssetPath(entity);

    protected override void InitializeListener(IListenerHandle listener)
    {
        Views.Clear(maxStarCount, currentStarCount);
        listener.AddDayPackEventListener(this);
        listener.AddSelectedStoryAnyStateListener(this);
    }

    protected override void UpdateCount(int count)
    {
        IsLastEntryVisibleViews.Value = false;
        base.UpdateCount(count);
    }

    void ShowEnds(int index, bool isVisible)
    {
        if (index == 0)
            IsFirstEntryVisibleViews.Value = isVisible;
        if (index == GetCount() - 1)
            IsLastEntryVisibleViews.Value = isVisible;
    }
}
