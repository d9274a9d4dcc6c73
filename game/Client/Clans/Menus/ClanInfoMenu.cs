/*
 * Passes the clan entity id from its arguments on to its views.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public sealed class ClanInfoMenu : UIMenu<ClanInfoMenuArgs>
{
    public MetaEntityIdViews clan = new();

    public override void Init(ClanInfoMenuArgs args) => clan.Value = args.clanEntityId;
}
