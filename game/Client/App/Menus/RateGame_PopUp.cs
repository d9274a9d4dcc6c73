namespace Wrenfield.Dunmarrow.Diorama;

public sealed class RateGame_PopUp : EmptyMenu<RateGame_PopUpArgs>
{
    public const string GameRatedKey = "GameRated";
    public const string GameRatedAgainKey = "GameRatedAgain";

    public void DisableGameRateAgainPopup() => Singletons.PlayerSettingsService.Change(GameRatedAgainKey, true);
}
