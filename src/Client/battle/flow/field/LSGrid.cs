using FleetEngine;

namespace FleetClient;

/// <summary>Grid on the battlefield's floor, slightly larger than the battlefield.</summary>
public sealed class LSGrid
{
    private const float CellsPerUnit = 0.01f;

    public LSGrid(Transform parent)
    {
        if (BattlefieldFactory.Create(nameof(LSGrid), parent)?.Owner.GetComponentInChildren<LSGridComp>() is { } grid)
        {
            var (length, width) = BattlefieldFactory.Size;
            (grid.m_hNum, grid.m_vNum) = (CountCells(length), CountCells(width));
            grid.Create();
        }
    }

    /// <summary>
    /// Number of cells for a side of the battlefield. Always even, so that a grid line passes through the centre.
    /// </summary>
    public static int CountCells(int size) => 2 * (int)MathF.Ceiling(size * CellsPerUnit / BattleDefine.BFSCParam);
}
