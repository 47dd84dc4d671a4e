namespace Tarnesk;

/// <summary>Makes failures visible. An error shown ends the run of the game; a tap on the error screen begins a new one.</summary>
public class ErrorService : SingletonComponent<ErrorService>
{
    public void ShowError(int statusCode) => ShowError(statusCode, GetErrorMessage(statusCode), Environment.StackTrace);

    /// <summary>Players read the message of the code, developers the one given here.</summary>
    public void ShowError(int statusCode, string errorMessage) => ShowError(statusCode, GetErrorMessage(statusCode), errorMessage);

    public void ShowError(int statusCode, string errorMessage, string report) => Log.Warning($"{statusCode} {errorMessage} {report}");

    /// <summary>Says that this account may not play now, and logs it out.</summary>
    public void ShowForbidDialog(string content) { }

    /// <summary>Only writes it down.</summary>
    public void SendReport(int statusCode, string report) { }
    public void SendReport(int statusCode) => SendReport(statusCode, GetErrorMessage(statusCode));

    public static string GetErrorMessage(int statusCode) => "";

    /// <summary>Takes the messages from the text table, once that is there.</summary>
    public static void UpdateErrorMessages() { }
}
