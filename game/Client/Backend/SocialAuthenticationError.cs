/*
 * Turns a failed social sign-in into an error message that names the service. ServiceName maps
 * three platform reasons to display names; a different reason falls to the default instead of
 * throwing.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public sealed class SocialAuthenticationError(AuthenticationFailureReason reason)
    : ErrorMessageBase(
        ErrorMessageType.Error,
        "SocialAuthenticationError",
        ("SocialConnectServiceName", ServiceName(reason))
    )
{
    static string ServiceName(AuthenticationFailureReason reason) =>
        reason switch
        {
            AuthenticationFailureReason.GooglePlayError => "Google Play Games",
            AuthenticationFailureReason.GameCenterError => "Game Center",
            AuthenticationFailureReason.FacebookError => "Facebook",
            _ => "",
        };
}
