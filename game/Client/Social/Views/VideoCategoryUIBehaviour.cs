/*
 * Lists the videos of one category: the matcher selects entities that have both video components,
 * Filter keeps those whose category is categoryId, and the listener reports additions and removals
 * to the base class.
 */
using Wrenfield.Dunmarrow.Diorama.Listener.Meta;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The videos of one category of the channel.</summary>
public sealed class VideoCategoryUIBehaviour
    : MetaEntityGroupStateView<VideoPlaybackStateView>,
        IVideoPlaybackItemEventListener
{
    public string categoryId = "";

    public void VideoPlaybackItemAddedOrRemoved(ICollection<MetaEntityId> entityIds) =>
        ComponentAddedOrRemoved(entityIds);

    protected override IMatcher<MetaEntity> GetMatcher() =>
        MetaMatcher.AllOf(MetaMatcher.VideoPlaybackItem, MetaMatcher.VideoCategory);

    /// <summary>
    /// An id whose entity is gone yields null, which does not equal categoryId, so it is left out.
    /// </summary>
    protected override bool Filter(MetaEntityId entity) => GetEntity(entity)?.VideoCategory.ID == categoryId;

    protected override void InitializeListener(IListenerHandle listener) =>
        listener.ReplaceVideoPlaybackItemEventListener(this);
}
