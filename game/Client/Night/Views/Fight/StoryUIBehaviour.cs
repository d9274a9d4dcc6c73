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

    // After its end, the night stays on the display.
    void Show(bool isNight)
    {
        if (isNight)
            (isStory.Value, storyNightIndex.Value) = (Core.Night.NightType == NightTypes.Story, Core.Night.NightIndex);
    }
}
