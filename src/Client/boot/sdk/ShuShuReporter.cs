namespace FleetClient;

/// <summary>Sends analytics events about the first steps of new players.</summary>
public static class ShuShuReporter
{
    /// <summary>Reports that the application was started.</summary>
    /// <param name="isFirstStart">True if the application was never started on this machine before.</param>
    public static void ReportAppStart(bool isFirstStart) => QuorvexSdk.Instance.ShushuReport(
        "client_app_start", isFirstStart ? """{"is_first":true}""" : """{"is_first":false}""");

    public static void ReportNewPlayerStep(ENewPlayerStep step) =>
        QuorvexSdk.Instance.ShushuReport("client_newplayer_start", $$"""{"step_id":{{(int)step}}}""");
}
