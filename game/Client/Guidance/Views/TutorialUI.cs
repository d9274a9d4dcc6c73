using Wrenfield.Dunmarrow.Diorama.Listener.Tutorial;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Tells whether the scripted night is on, for what has no place in it.</summary>
public sealed class TutorialUI : UIListenerBaseBehaviour, ITutorialContextStateListener
{
    public BoolViews isTutorialViews = new();
    public BoolViews isTutorialFinishedViews = new();

    public void IsTutorialChanged(bool newValue) => isTutorialViews.Value = newValue;

    public override void CleanUp() => Views.Clear(isTutorialViews, isTutorialFinishedViews);

    protected override void Initialize(IListenerHandle listener) => listener.AddTutorialContextStateListener(this);
}
