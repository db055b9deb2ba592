namespace Orv;

/// <summary>Counts cells. Those around the middle of the field are twice as wide, as places are cut toward 0.</summary>
public static class AOIHelper
{
    private const float Thousandths = 1000f;

    public static long CreateCellId(int x, int y) => ((long)x << 32) | (uint)y;

    public static int ToCell(float place) => (int)(place * Thousandths) / AOIManagerComponent.CellSize;

    /// <summary>Fills in the cells in which an entity begins to see others, and the larger square until where it does.</summary>
    public static void CalcEnterAndLeaveCell(
        AOIEntity aoiEntity, int cellX, int cellY, HashSet<long> enterCell, HashSet<long> leaveCell)
    {
        enterCell.Clear();
        leaveCell.Clear();
        var enter = (aoiEntity.ViewDistance - 1) / AOIManagerComponent.CellSize + 1;
        var leave = enter + 1;
        for (var i = cellX - leave; i <= cellX + leave; i++)
        {
            for (var j = cellY - leave; j <= cellY + leave; j++)
            {
                var id = CreateCellId(i, j);
                leaveCell.Add(id);
                if (Math.Abs(i - cellX) <= enter && Math.Abs(j - cellY) <= enter)
                {
                    enterCell.Add(id);
                }
            }
        }
    }
}
