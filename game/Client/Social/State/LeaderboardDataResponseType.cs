/*
 * Result codes for leaderboard data; an unset value reads as Default.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public enum LeaderboardDataResponseType
{
    Default = 0,
    InvalidShortCode = 1,
    NotSocial = 2,
}
