using PB;

namespace FleetClient.LocalServer;

/// <summary>Colony scans, which take ten minutes. Opening the finished report awards alloy.</summary>
internal sealed class Scans : IGameFeature
{
    private const int Seconds = 600;

    private static readonly List<AwardItem> award = [new() { id = 4010001, num = 150 }];

    public void RegisterHandlers(GameServer server)
    {
        server.AddLoginHandler(static (player, login) =>
        {
            var scan = player.GetData<ColonyScan>();
            (login.colonyScanBeginTime, login.colonyScanEndTime) = (scan.Begin, scan.End);
        });
        server.HandleRequest<C2SGalaxyColonyScan, S2CGalaxyColonyScan>(ProtoIdDefine.GALAXY_COLONY_SCAN, static (player, _) =>
        {
            var scan = player.GetData<ColonyScan>();
            if (scan.End != 0)
            {
                throw new RequestRejectedException("扫描已经开始。");
            }

            scan.Begin = (int)(GameServer.Now / 1000);
            scan.End = scan.Begin + Seconds;
            return new S2CGalaxyColonyScan { beginTime = scan.Begin, endTime = scan.End };
        });
        server.HandleRequest<C2SGalaxyViewReport, S2CGalaxyViewReport>(ProtoIdDefine.GALAXY_VIEW_REPORT, static (player, _) =>
        {
            var scan = player.GetData<ColonyScan>();
            if (scan.End == 0 || scan.End > GameServer.Now / 1000)
            {
                throw new RequestRejectedException("报告尚未完成。");
            }

            (scan.Begin, scan.End) = (0, 0);
            Bag.GiveCurrency(player, award);
            return new S2CGalaxyViewReport();
        });
    }

    private sealed class ColonyScan
    {
        public int Begin;
        public int End;
    }
}
