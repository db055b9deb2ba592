/*
 * Runs one colony scan per player as a small state machine kept in ColonyScan. An End of 0 means
 * that no scan exists; otherwise the scan is running until End and then waits for its report to be
 * opened. The scan request sets the times, the report request pays and clears them, and the login
 * handler gives the stored times to the client.
 */
using PB;

namespace FleetClient.LocalServer;

/// <summary>Colony scans, which take some minutes. Opening the finished report awards alloy.</summary>
internal sealed class Scans : IGameFeature
{
    private const int Alloy = 4010001;

    private static readonly List<ScanRow> rows = ServerContent.Read<List<ScanRow>>("Scans");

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
            // Also true for a finished scan whose report is still unopened, so its alloy can't be
            // overwritten by a new scan.
            if (scan.End != 0)
            {
                throw new RequestRejectedException("扫描已经开始。");
            }

            scan.Begin = (int)(GameServer.Now / 1000);
            scan.End = scan.Begin + scan.Row.seconds;
            return new S2CGalaxyColonyScan { beginTime = scan.Begin, endTime = scan.End };
        });
        server.HandleRequest<C2SGalaxyViewReport, S2CGalaxyViewReport>(ProtoIdDefine.GALAXY_VIEW_REPORT, static (player, _) =>
        {
            var scan = player.GetData<ColonyScan>();
            if (scan.End == 0 || scan.End > GameServer.Now / 1000)
            {
                throw new RequestRejectedException("报告尚未完成。");
            }

            // Must come before Finished is raised, because Row depends on it and would then give
            // the next scan's alloy.
            Bag.GiveCurrency(player, [new() { id = Alloy, num = scan.Row.alloy }]);
            (scan.Begin, scan.End, scan.Finished) = (0, 0, scan.Finished + 1);
            return new S2CGalaxyViewReport();
        });
    }

    internal sealed record ScanRow(int seconds, int alloy);

    internal sealed class ColonyScan
    {
        public int Begin;
        public int End;

        /// <summary>Number of scans whose report was read.</summary>
        public int Finished;

        /// <summary>
        /// With three rows, Finished values of 0, 1, 2 and 3 select rows 0, 1, 2 and 2, so the last
        /// row repeats.
        /// </summary>
        public ScanRow Row => rows[Math.Min(Finished, rows.Count - 1)];
    }
}
