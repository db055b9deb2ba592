using FleetEngine;

namespace FleetClient;

/// <summary>The grid on the floor of the field, a little larger than the field itself.</summary>
public sealed class LSGrid
{
    private const float CellsPerUnit = 0.01f;

    public LSGrid(Transform parent)
    {
        if (BattlefieldFactory.Make(nameof(LSGrid), parent)?.Owner.GetComponentInChildren<LSGridComp>() is { } grid)
        {
            var (length, width) = BattlefieldFactory.Size;
            (grid.m_hNum, grid.m_vNum) = (CountCells(length), CountCells(width));
            grid.Create();
        }
    }

    /// <summary>Always even, so that a line crosses the middle.</summary>
    public static int CountCells(int size) => 2 * (int)MathF.Ceiling(size * CellsPerUnit / BattleDefine.BFSCParam);
}
