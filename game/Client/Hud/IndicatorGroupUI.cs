/*
 * Hosts one IndicatorGroupView: Initialize gives it the listener handle and then the two
 * configured options, each of which triggers a recount, so the count after the last assignment is
 * the one that reflects both.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>A badge that stands by itself.</summary>
public sealed class IndicatorGroupUI : UIListenerBaseBehaviour
{
    public IndicatorType IndicatorType;
    public bool DontIgnoreIgnoredIndicator;
    public IndicatorGroupView IndicatorGroupView = new();

    public override void CleanUp() => IndicatorGroupView.CleanUp();

    protected override void Initialize(IListenerHandle listener)
    {
        IndicatorGroupView.Initialize(listener);
        IndicatorGroupView.IndicatorType = IndicatorType;
        IndicatorGroupView.DontIgnoreIgnoredIndicators = DontIgnoreIgnoredIndicator;
    }
}
