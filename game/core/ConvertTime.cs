namespace Tarnesk;

/// <summary>Turns the server's dates into seconds, and seconds into what a countdown shows.</summary>
public static class ConvertTime
{
    /// <summary>The date that means never.</summary>
    public const string Infinite = "0000-00-00 00:00:00";
    public const int OneDay = 86400;

    static DateTime LocalStart => DateTime.UnixEpoch.ToLocalTime();

    /// <summary>"Never" is the very beginning of time, which is over; so is what is no date.</summary>
    public static DateTime ToDate(string strDate) => DateTime.TryParse(strDate, CultureInfo.InvariantCulture, out var date) ? date : LocalStart;
    public static double DateToSeconds(string strDate) => ConvertToUTC(ToDate(strDate));
    public static double ConvertToUTC(DateTime time) => (time - LocalStart).TotalSeconds;
    public static double GetSecondsFromDate(string startDate, string endDate) => DateToSeconds(endDate) - DateToSeconds(startDate);

    /// <summary>Server times are those of a place eight hours ahead.</summary>
    public static DateTime ConvertToDatetime(double utc) => LocalStart.AddSeconds(utc).AddHours(8);

    public static string SecondToDH(int nTime) => StrHelper.ConvertFormatStr("300250", nTime / OneDay, nTime % OneDay / 3600);

    public static string SecondToDHMS(int nTime) => string.Concat(
        nTime / OneDay, StrHelper.ConvertStr("300251"), nTime % OneDay / 3600, StrHelper.ConvertStr("300252"),
        nTime % 3600 / 60, StrHelper.ConvertStr("300253"), nTime % 60, StrHelper.ConvertStr("300254"));

    public static string SecondToHMS(int nTime) => nTime >= 2 * OneDay ? SecondToDHMS(nTime) : $"{nTime / 3600:00}:{SecondToMS(nTime)}";

    /// <summary>Without the hours.</summary>
    public static string SecondToMS(int nTime) => $"{nTime % 3600 / 60:00}:{nTime % 60:00}";
}
