using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>Shows a plane with grid lines. Its size follows from the number of rows and columns.</summary>
[Authored]
public sealed class MapGrid : Component
{
    private const float CellSize = 0.5f;

    public int row = 1;
    public int col = 1;

    private Material? material;

    public void ResetGridSize()
    {
        material?.SetFloat("_RepeatRowCount", row);
        material?.SetFloat("_RepeatColCount", col);
        Transform.LocalScale = new Vector3(col * CellSize, row * CellSize, 1f);
    }

    protected override void OnStarted()
    {
        material = GetComponent<Renderer>()?.Material;
        ResetGridSize();
    }
}
