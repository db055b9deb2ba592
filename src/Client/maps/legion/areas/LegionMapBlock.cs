/*
 * Builds the coloured surface and border of one area from its corners and recolours them when its
 * lock state changes. The constructor creates one mesh for both display and collision, then
 * CheckState paints it according to m_blockData. StartUnlock and Update animate only the colours
 * and leave m_unlock alone, so the owner has to unlock the data and call CheckState to end on the
 * exact colours.
 */
using System.Numerics;
using FleetEngine;
using PB;

namespace FleetClient;

/// <summary>
/// An area on the big map: a coloured mesh that can be tapped. Fades to brighter colours when it is unlocked.
/// </summary>
public sealed class LegionMapBlock : BaseDEntity
{
    private const float UNLOCK_TIMES = 0.5f;
    private const float UNLOCK_FADE_SPEED = 6f;

    private static readonly (Color Block, Color Edge) unlockedColors =
        (Color.Hex("#1c1f1c", 43 / 255f), Color.Hex("#5a4a42", 150 / 255f));
    private static readonly (Color Block, Color Edge) lockedColors =
        (Color.Hex("#413d3d", 181 / 255f), Color.Hex("#3a5e4e", 200 / 255f));

    private readonly PropertyBlock m_materialProperty = new();
    private readonly MeshRenderer? m_meshRenderer;
    private readonly LineRenderer? m_edgeLineRender;
    private readonly Mesh m_mesh;
    private readonly DCollisionComp m_dCollisionComp;
    private (Color Block, Color Edge) currentColors;
    private float m_unlockTickTimes;

    /// <param name="root">Instance of the area prefab.</param>
    /// <param name="parent">Parent transform of all areas.</param>
    public LegionMapBlock(SceneObject root, Transform parent, LegionMapBlockData blockData)
        : base(blockData.m_entityId, MapEntityType.OTHER)
    {
        (RootGO, RootTran, m_blockData) = (root, root.Transform, blockData);
        root.Name = $"Legion_E_Map_Block_Mesh_{m_entityId}";
        TransformUtil.SetParent(root.Transform, parent);
        TransformUtil.SetLayer(root.Transform, Define.LayerIntBattle);
        // The corners are world positions, so the object has to stand at the origin for the mesh
        // to match them.
        root.Transform.Position = default;
        m_mesh = CreateMesh(blockData.m_polygonPosArr);
        root.GetOrAddComponent<MeshFilter>().SharedMesh = m_mesh;
        root.GetOrAddComponent<MeshCollider>().SharedMesh = m_mesh;
        m_meshRenderer = root.GetComponent<MeshRenderer>();
        m_edgeLineRender = root.GetComponentInChildren<LineRenderer>(includeInactive: true)?.ScaleLineWidth();
        m_edgeLineRender?.DrawOutline(blockData.m_polygonPosArr);
        // Needs the renderers assigned above; without them SetColor would paint nothing.
        CheckState();
        m_dCollisionComp = new DCollisionComp(m_entityId, root.GetOrAddComponent<DCollisionMC>());
    }

    public LegionMapBlockData m_blockData { get; }

    public bool IsUnlocking { get; private set; }

    /// <summary>Sets the colours for the locked or unlocked state at once, without the fade.</summary>
    public void CheckState()
    {
        IsUnlocking = false;
        SetColor(m_blockData.m_unlock ? unlockedColors : lockedColors);
    }

    /// <summary>
    /// Goes back to the locked colours, so that the fade has the same start whatever was shown
    /// before.
    /// </summary>
    public void StartUnlock()
    {
        (m_unlockTickTimes, IsUnlocking) = (0f, true);
        SetColor(lockedColors);
    }

    public override void Update()
    {
        if (IsUnlocking)
        {
            m_unlockTickTimes += Clock.Delta;
            // Share of the remaining difference to cover: a frame of 1/60 s takes 10%, which
            // leaves about 4% after 0.5 s. The clamp keeps a frame longer than 1/6 s from
            // overshooting.
            var fraction = Maths.Clamp01(Clock.Delta * UNLOCK_FADE_SPEED);
            SetColor(
                (Color.Lerp(currentColors.Block, unlockedColors.Block, fraction),
                    Color.Lerp(currentColors.Edge, unlockedColors.Edge, fraction)));
            IsUnlocking = m_unlockTickTimes < UNLOCK_TIMES;
        }
    }

    public override void Destroy()
    {
        base.Destroy();
        m_dCollisionComp.Destroy();
        EngineObject.Destroy(RootGO);
        // The mesh was created by this object, so it is destroyed along with the scene object.
        EngineObject.Destroy(m_mesh);
        (RootGO, RootTran, IsUnlocking) = (null, null, false);
    }

    private static Mesh CreateMesh(Vector2[] points)
    {
        var mesh = new Mesh(nameof(LegionMapBlock));
        // Vertices keep the order of the corners, because the triangle indices refer to it.
        mesh.Set(
            Array.ConvertAll(points, static point => new Vertex(new Vector3(point.X, 0f, point.Y), Maths.Up, default)),
            PolygonTriangulator.GetTriangles(points));
        return mesh;
    }

    private void SetColor((Color Block, Color Edge) colors)
    {
        currentColors = colors;
        m_materialProperty.SetColor(PropertyIds.Color, colors.Block);
        m_meshRenderer?.SetPropertyBlock(m_materialProperty);
        // Without a line renderer the right side isn't evaluated, so reading its EndColor property
        // can't fail.
        m_edgeLineRender?.StartColor = m_edgeLineRender.EndColor = colors.Edge;
    }
}
