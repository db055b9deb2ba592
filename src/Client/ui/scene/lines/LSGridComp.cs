using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>Flat grid around its object, used as the floor of battles and dungeon maps.</summary>
[Scripted]
public sealed class LSGridComp : Component
{
    private const float UnitLength = 100f;

    /// <summary>Number of cells along the x axis.</summary>
    [Authored]
    public int m_hNum = 100;

    /// <summary>Number of cells along the z axis.</summary>
    [Authored]
    public int m_vNum = 100;

    [Authored]
    public float m_borderWidth = 0.1f;

    /// <summary>Cell size along the x axis. Reset when the grid is created.</summary>
    public int m_cellLength = 100;

    /// <summary>Cell size along the z axis.</summary>
    public int m_cellWidth = 100;

    public Mesh? m_mesh { get; private set; }

    /// <summary>Builds the mesh of the grid from the current number and size of the cells.</summary>
    public void Create()
    {
        var (halfWidth, halfHeight) = (m_hNum * m_cellLength * 0.5f, m_vNum * m_cellWidth * 0.5f);
        var halfBorder = m_borderWidth * 0.5f;
        var mesh = new Mesh("grid");
        var lineCount = m_hNum + 1 + m_vNum + 1;
        var vertices = mesh.WriteVertices(4 * lineCount);
        for (var i = 0; i <= m_hNum; i++)
        {
            var x = i * m_cellLength - halfWidth;
            WriteLineVertices(vertices[(4 * i)..],
                new(x - halfBorder, 0f, halfHeight), new(x + halfBorder, 0f, halfHeight),
                new(x - halfBorder, 0f, -halfHeight), new(x + halfBorder, 0f, -halfHeight));
        }

        for (var i = 0; i <= m_vNum; i++)
        {
            var z = i * m_cellWidth - halfHeight;
            WriteLineVertices(vertices[(4 * (m_hNum + 1 + i))..],
                new(halfWidth, 0f, z + halfBorder), new(halfWidth, 0f, z - halfBorder),
                new(-halfWidth, 0f, z + halfBorder), new(-halfWidth, 0f, z - halfBorder));
        }

        ReadOnlySpan<int> corners = [0, 1, 3, 0, 3, 2];
        var indices = mesh.WriteIndices(6 * lineCount);
        for (var i = 0; i < indices.Length; i++)
        {
            indices[i] = i / 6 * 4 + corners[i % 6];
        }

        Destroy(m_mesh);
        m_mesh = mesh;
        GetComponent<MeshFilter>()?.SharedMesh = mesh;
    }

    protected override void OnStarted()
    {
        m_cellLength = m_cellWidth = (int)MathF.Ceiling(BattleDefine.BFSCParam * UnitLength);
        Create();
    }

    protected override void OnDestroyed() => Destroy(m_mesh);

    /// <summary>
    /// Writes one line of the grid. The shader receives in the tangent the direction and distance from the line's centre
    /// to its edge, and in Uv1 the vector to the line's other end.
    /// </summary>
    private static void WriteLineVertices(Span<Vertex> vertices, params ReadOnlySpan<Vector3> corners)
    {
        for (var i = 0; i < corners.Length; i++)
        {
            var toSide = (corners[i] - corners[i ^ 1]) / 2f;
            vertices[i] = new Vertex
            {
                Position = corners[i], Normal = Maths.Up, Color = Color32.White, Uv0 = new Vector4(i % 2, i / 2, 0f, 0f),
                Tangent = new Vector4(Maths.Normalize(toSide), toSide.Length()),
                Uv1 = new Vector4(corners[i ^ 2] - corners[i], 0f),
            };
        }
    }
}
