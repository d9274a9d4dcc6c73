/*
 * Turns a UTC end time into the seconds left, kept between 0 and int.MaxValue.
 */
namespace Wrenfield.Dunmarrow.Diorama;

static class Countdown
{
    public static int SecondsUntil(long utcSeconds) =>
        int.CreateSaturating(Math.Max(0, utcSeconds - Singletons.UtcTimeService.NowInSeconds));
}
