using Wrenfield.Dunmarrow.Diorama.Listener.UI;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed class HideGameFieldView : UIListenerBaseBehaviour, IHideGameBoardContextStateListener
{
    public BoolViews HideGameFieldViews = new();

    public void IsHideGameBoardChanged(bool newValue) => HideGameFieldViews.Value = newValue;

    public override void CleanUp() => HideGameFieldViews.Clear();

    protected override void Initialize(IListenerHandle listener) => listener.AddHideGameBoardContextStateListener(this);
}
