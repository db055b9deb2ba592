/*
 * Checks the registry of map entities and the placing of HUD elements over points of the world.
 * The constructor opens the dungeon camera and updates it once, because the conversion to HUD
 * coordinates goes through that camera. Two small subclasses expose the protected results of the
 * base classes: one follows the world's origin, the other is kept at the border when its target is
 * off screen. As the camera looks at the origin, its HUD position is the middle, (1040, 585), from
 * which the tests measure.
 */
using System.Numerics;
using FleetEngine;
using PB;

namespace FleetClient.Tests.Maps;

/// <summary>Map entities and the HUD elements that follow them. The HUD is 2080 wide.</summary>
public sealed class MapHudTests : IDisposable
{
    private readonly MapRig rig = new();

    public MapHudTests()
    {
        MapRig.AddCamera();
        DungeonCameraManager.Instance.Init(rig.Root);
        DungeonCameraManager.Instance.Update();
    }

    public void Dispose()
    {
        DungeonCameraManager.Instance.Destroy();
        rig.Dispose();
    }

    [Fact]
    public void MapEntityIdBelongsToItsFirstEntity()
    {
        var entityManager = DEntityManager.Instance;
        var firstEntity = MapRig.Add(5, MapEntityType.GATE, default);
        // The second entity with id 5 does not replace the first.
        MapRig.Add(5, MapEntityType.FLEET, default);
        Assert.Same(firstEntity, entityManager.Get(5));
        firstEntity.Destroy();
        // A destroyed entity gives up its id and type, so code that needs them must read them
        // earlier.
        Assert.Equal((0, MapEntityType.NONE), (firstEntity.m_entityId, firstEntity.m_dEntityType));
        entityManager.Remove(5);
        Assert.Null(entityManager.Get(5));
        // After Destroy the manager registers no further entities, as the lookup of id 6 shows.
        entityManager.Destroy();
        MapRig.Add(6, MapEntityType.FLEET, default);
        Assert.Null(entityManager.Get(6));
    }

    [Fact]
    public void HudPointsAreShiftedTowardsTheMiddle()
    {
        var borderPoint = PointAtLeftBorder();
        Assert.Equal(0f, DMathfUtil.WorldToScreenPoint(borderPoint).X, 0.1f);
        // The shift is 6.1 at the left edge and vanishes in the middle.
        Assert.Equal(6.1f, DMathfUtil.WorldToScreenPointOffset(borderPoint).X, 0.1f);
        Assert.Equal(1040f, DMathfUtil.WorldToScreenPointOffset(default).X, 0.01f);
    }

    [Fact]
    public void ShownHudElementFollowsItsPoint()
    {
        var item = new Item();
        // Without SetGoActive an update leaves the item where it was created.
        item.Update();
        Assert.Equal(default, item.Place);
        item.SetOffset(new Vector2(0f, 40f));
        item.SetGoActive(true);
        // Zooming from 1400 to 700 doubles the zoom rate and with it the item's scale. The offset
        // is not scaled: 585 + 40 gives 625. LateUpdate runs before the item's own update, so that
        // the item sees the new zoom.
        DungeonCameraManager.Instance.ZoomCamera(-700f);
        DungeonCameraManager.Instance.LateUpdate();
        item.Update();
        Assert.True(Vector2.Distance(new Vector2(1040f, 625f), item.Place) < 0.1f);
        Assert.Equal(new Vector3(2f, 2f, 0f), item.Scale);
    }

    /// <summary>The icon's size is 100 x 60.</summary>
    [Theory]
    [InlineData(3000f, 585f, 2030f, 585f, 0f)]
    [InlineData(1040f, 3000f, 1040f, 1140f, 90f)]
    [InlineData(-1040f, 585f, 50f, 585f, 180f)]
    public void BorderIconPointsToTargetsOffScreen(float x, float y, float expectedX, float expectedY, float expectedAngle)
    {
        var item = new BorderItem();
        item.Show(new Vector2(x, y));
        Assert.True(Vector2.Distance(new Vector2(expectedX, expectedY), item.Place) < 0.1f, $"{item.Place}");
        Assert.Equal(expectedAngle, item.Turn, 0.1f);
        Assert.False(item.IsInside);
        item.Show(new Vector2(1040f, 585f));
        Assert.True(item.IsInside);
    }

    /// <summary>Later icons move along the border past all earlier ones.</summary>
    [Fact]
    public void BorderIconsDoNotOverlap()
    {
        var (followItems, items) = (new HudItemCollection(), new BorderItem[4]);
        for (var i = 0; i < items.Length; i++)
        {
            followItems.Set(i, items[i] = new BorderItem());
            // The targets are only 20 apart, less than an icon's height of 60, so without spacing
            // the icons would cover each other.
            items[i].Show(new Vector2(3000f, 585f + i * 20f));
        }

        ArrowSpacing.Update(followItems);
        var heights = items.Select(static item => item.Place.Y).ToArray();
        Assert.Equal(585f, heights[0], 0.1f);
        Assert.All(items, static item => Assert.Equal(2030f, item.Place.X, 2f));
        // A step of 76 leaves at least 16 free between icons. The first one keeps its height, so
        // the last ends at 813 or above.
        Assert.All(heights[1..].Zip(heights), static pair => Assert.True(pair.First - pair.Second >= 76f));
    }

    /// <summary>A world position that appears at the left edge of the screen.</summary>
    private static Vector3 PointAtLeftBorder()
    {
        // Points along this ray share one screen position, so the distance of 1000 has no
        // influence on the result.
        var ray = DungeonCameraManager.Instance.ScreenPointToRay(new Vector3(0f, 360f, 0f));
        return ray.GetPoint(1000f);
    }

    private sealed class Item() : UIFollow3DItemBase(new SceneObject("Item"))
    {
        public Vector2 Place => m_rootRectTran.AnchoredPosition;

        public Vector3 Scale => m_rootRectTran.Transform.LocalScale;

        public override Vector3 GetTargetVector3() => default;
    }

    private sealed class BorderItem : UIFollow3DInsideScreenItemBase
    {
        private static readonly Vector2 size = new(100f, 60f);

        public BorderItem()
            : base(new SceneObject("Icon"))
        {
            // The size has to be set before the first update, because the distance to the border
            // depends on it.
            m_rootRectTran.SizeDelta = size;
            SetDirTran(UiRect.Of(new SceneObject("Arrow")));
        }

        public bool IsInside { get; private set; }

        public Vector2 Place => m_rootRectTran.AnchoredPosition;

        public float Turn => m_dirTran!.Transform.LocalEuler.Z;

        /// <summary>Places the item; the world's origin is in the middle of the screen.</summary>
        public void Show(Vector2 position)
        {
            // The target is the origin, which appears at (1040, 585), so subtracting that leaves
            // the offset that brings the item to the given position.
            SetOffset(position - new Vector2(1040f, 585f));
            // Cleared first, so that the flag tells only about the update that follows.
            IsInside = false;
            Update();
        }

        public override Vector3 GetTargetVector3() => default;

        protected override void Inside() => IsInside = true;

        protected override void Outside(Vector2 insidePos)
        {
        }
    }
}
