using System.Globalization;

namespace Parley;

/// <summary>Date and time as the backends write them. They are UTC.</summary>
public static class DateTimeUtils
{
    public const string Format = "yyyy-MM-dd HH:mm:ss";

    public static readonly DateTime DefaultFallbackDateTime = DateTime.MinValue;

    public static DateTime UtcNow => EngineHost.Current.WallClock.GetUtcNow().UtcDateTime;

    public static long ParseTicks(string? str) => ParseTicks(str, Format, DefaultFallbackDateTime.Ticks);

    public static long ParseTicks(string? str, string? format, long fallback) =>
        TryParse(str, format, out var dateTime) ? dateTime.Ticks : fallback;

    public static DateTime ParseDateTime(string? str) => ParseDateTime(str, Format, DefaultFallbackDateTime);

    public static DateTime ParseDateTime(string? str, string? format, DateTime fallback) =>
        TryParse(str, format, out var dateTime) ? dateTime : fallback;

    public static string ParseDateTimeString(long ticks) => ParseDateTimeString(new DateTime(ticks));

    public static string? ParseDateTimeString(long ticks, string? format) =>
        format is null ? null : new DateTime(ticks).ToString(format, CultureInfo.InvariantCulture);

    public static string ParseDateTimeString(DateTime dateTime) =>
        dateTime.ToString(Format, CultureInfo.InvariantCulture);

    /// <summary>
    /// Returns the milliseconds since 1970. A time that doesn't say whether it is UTC counts as local.
    /// </summary>
    public static long ParseUtcUnixTimeMilliseconds(DateTime dateTime) =>
        (dateTime.ToUniversalTime() - DateTime.UnixEpoch).Ticks / TimeSpan.TicksPerMillisecond;

    /// <summary>Returns the date and time as they are written in the player's country.</summary>
    public static string GetDateTimeDisplayString(DateTime dateTime) =>
        $"{dateTime.ToString("t", DeviceInfo.Language)} - {dateTime.ToString("d", DeviceInfo.Language)}";

    /// <param name="utcTicks">As the records hold it.</param>
    public static string GetLocalDisplayString(long utcTicks) =>
        GetDateTimeDisplayString(
            TimeZoneInfo.ConvertTimeFromUtc(new(utcTicks), EngineHost.Current.WallClock.LocalTimeZone)
        );

    // Some backends add fractions of a second, which the format doesn't know.
    static bool TryParse(string? str, string? format, out DateTime dateTime) =>
        DateTime.TryParseExact(
            str?.LastIndexOf('.') >= Format.Length ? str[..Format.Length] : str,
            format,
            CultureInfo.InvariantCulture,
            DateTimeStyles.None,
            out dateTime
        );
}
