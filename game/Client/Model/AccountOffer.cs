namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Another account that belongs to the player's login, and what he can do with it.</summary>
public class AccountOffer
{
    public string DisplayName = "";
    public int Level;
    public SocialSystemIds SocialSystemId;
    public SocialSwitchAction SocialSwitchAction;
}
