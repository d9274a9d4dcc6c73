using Wrenfield.Dunmarrow.Diorama.Listener.Core;
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Which night of the story it is.</summary>
public sealed class StoryUIBehaviour : UIListenerBaseBehaviour
{
    public BoolViews isStory = new();
    public IntViews storyNightIndex = new();

    public override void CleanUp() => Views.ClearAllOf(this);

    protected override void Initialize(IListenerHandle listener) =>
        listener.ReplaceNightContextStateListener(new NightWatch(Show));

    // The display keeps showing the night after its end, so only a beginning changes anything.
    void Show(bool isNight)
    {
        if (isNight)
            (isStory.Value, storyNightIndex.Value) = (Core.Night.NightType == NightTypes.Story, Core.Night.NightIndex);
    }
}
