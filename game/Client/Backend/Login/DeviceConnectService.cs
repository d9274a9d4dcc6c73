/*
 * Logs in with, or connects, the account tied to the device id. Connect raises a UI flag for the
 * time of the request, and either of its two callbacks lowers it again. OnConnected then decides
 * between marking the device as connected and offering the player a switch to the account that was
 * found.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public sealed class DeviceConnectService(DioramaContexts contexts, IClientSettings clientSettings, IClient client)
    : ConnectServiceBase(contexts, clientSettings, client, clientSettings.DeviceConnectKey)
{
    public override void Login(AuthenticationSuccess? onSuccess, AuthenticationFailure? onFailure)
    {
        Client.SendMessage(new NakamaDeviceAuthenticationMessage(Client, OnLoggedIn, onFailure, createPlayer: false));

        void OnLoggedIn(AuthenticationSuccessResponse login)
        {
            Log.Info($"Nakama Authentication successful sessionId: {login.sessionId}");
            onSuccess?.Invoke(login);
        }
    }

    public override void Connect()
    {
        UI.IsTryingToDeviceConnect = true;
        Client.SendMessage(
            new NakamaDeviceConnectMessage(
                Client,
                Client.DeviceId,
                new(OnConnected, Fail: () => UI.IsTryingToDeviceConnect = false)
            )
        );
    }

    void OnConnected(string playerId, string playerName, int level, bool tutorialFinished)
    {
        UI.IsTryingToDeviceConnect = false;
        // An account with an unfinished tutorial counts as connected before any player ids are
        // compared, so it leads to no switch offer even if it belongs to another player.
        if (!tutorialFinished)
            UI.IsDeviceConnected = true;
        else if (IsCurrentPlayer(playerId))
        {
            Log.Info(
                "[DeviceAuthentication] Current Player is same player as DeviceId Player. Do not show switch Account UI."
            );
            UI.IsDeviceConnected = true;
        }
        else
            OfferSwitch(playerName, level, SocialSystemIds.DI);
    }
}
