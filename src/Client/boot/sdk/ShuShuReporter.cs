namespace FleetClient;

/// <summary>Tells the analytics how far new players come.</summary>
public static class ShuShuReporter
{
    /// <param name="isFirst">Whether the application has never been started on this machine.</param>
    public static void ReportAppStart(bool isFirst) => QuorvexSdk.Instance.ShushuReport(
        "client_app_start", isFirst ? """{"is_first":true}""" : """{"is_first":false}""");

    public static void ReportNewPlayerStep(ENewPlayerStep step) =>
        QuorvexSdk.Instance.ShushuReport("client_newplayer_start", $$"""{"step_id":{{(int)step}}}""");
}
