namespace Wrenfield.Dunmarrow.Diorama;

public sealed class Rank_Menu : UIMenu<Rank_MenuArgs>
{
    public IntViews RankLevelViews = new();

    public override void Init(Rank_MenuArgs args) => RankLevelViews.Value = args.rankMenuLevel;
}
