/*
 * Tests the server's colony scan with real requests: one scan at a time, kept across logins, with
 * one report when it is over.
 */
using PB;

namespace FleetClient.Tests.Server;

/// <summary>Colony scans.</summary>
public sealed class ScanTests : FeatureRig
{
    [Fact]
    public void ColonyScanTakesTimeAndSurvivesANewLogin()
    {
        var scanReply = SendRequest<S2CGalaxyColonyScan>(ProtoIdDefine.GALAXY_COLONY_SCAN, new C2SGalaxyColonyScan());
        Assert.Equal("扫描已经开始。", GetRejection(ProtoIdDefine.GALAXY_COLONY_SCAN, new C2SGalaxyColonyScan()));
        Assert.Equal("报告尚未完成。", GetRejection(ProtoIdDefine.GALAXY_VIEW_REPORT, new C2SGalaxyViewReport()));
        Disconnect();
        Enter();
        Assert.Equal((scanReply.beginTime, scanReply.endTime), (loginReply.colonyScanBeginTime, loginReply.colonyScanEndTime));

        // An end time of 1 is long past, so after the next login the report is ready without
        // waiting.
        store.Write("player/7/ColonyScan", new Dictionary<string, int> { ["Begin"] = 1, ["End"] = 1, ["Finished"] = 99 });
        Disconnect();
        Enter();
        SendRequest<S2CGalaxyViewReport>(ProtoIdDefine.GALAXY_VIEW_REPORT, new C2SGalaxyViewReport());
        // The request that has just succeeded is refused now, so a scan yields its report once.
        Assert.Equal("报告尚未完成。", GetRejection(ProtoIdDefine.GALAXY_VIEW_REPORT, new C2SGalaxyViewReport()));
    }
}
