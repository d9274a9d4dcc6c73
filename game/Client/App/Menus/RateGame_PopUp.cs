namespace Wrenfield.Dunmarrow.Diorama;

public sealed class RateGame_PopUp : EmptyMenu<RateGame_PopUpArgs>
{
    public const string GameRatedKey = "GameRated";
    public const string GameRatedAgainKey = "GameRatedAgain";

    /// <summary>
    /// Lets the player rate the game, and doesn't ask him again. The test store has no page to open for that.
    /// </summary>
    public void Rate()
    {
        Log.Info("[RateGame] The player would now rate the game in the store.");
        DisableGameRateAgainPopup();
    }

    public void DisableGameRateAgainPopup() => Singletons.PlayerSettingsService.Change(GameRatedAgainKey, true);
}
