/*
 * Checks rows, columns and grids by the sizes and positions their children have after a frame or
 * after Layout.RebuildNow. SetSize puts a layout in the lower left corner of the canvas, so
 * positions on the canvas can be compared with distances inside the layout. AddChild supplies
 * images with a preferred size. Changes to children or text take effect when the layout is next
 * built, which is why the tests run a frame or rebuild before they measure.
 */
using System.Numerics;

namespace FleetEngine.Tests;

public sealed class LayoutTests : IDisposable
{
    private readonly UiFixture ui = new();

    public void Dispose() => ui.Dispose();

    [Fact]
    public void RowSharesSpareSpaceAndShrinksToTheMinimum()
    {
        var row = SetSize(ui.Add<RowLayout>("row", default), 500f, 100f);
        (row.Spacing, row.Padding) = (10f, new Vector4(20f, 0f, 20f, 0f));
        var (a, b, c) = (AddChild(row, 100f, 50f), AddChild(row, 100f, 50f), AddChild(row, 100f, 50f));
        UiKit.StretchWidth(b);
        ui.Host.RunFrames();
        // Padding takes 40 and the two gaps 20, which leaves 440. The children want 300, and the
        // stretching one gets the spare 140 on top of its 100. The last child then starts at 20 +
        // 100 + 10 + 240 + 10 = 380.
        Assert.Equal([100f, 240f, 100f], [a.Width, b.Width, c.Width]);
        Assert.Equal(380f, c.Transform.Position.X - c.Pivot.X * c.Width);

        row.UiRect.SetWidth(210f);
        ui.Host.RunFrames();
        // 210 - 40 - 20 leaves 150 for three children. Without the middle one a gap goes too, so
        // two children share 210 - 40 - 10 = 160.
        Assert.Equal([50f, 50f, 50f], [a.Width, b.Width, c.Width]);

        b.Owner.Active = false;
        ui.Host.RunFrames();
        Assert.Equal(80f, a.Width);
    }

    [Fact]
    public void RowKeepsTheSizeOfPlainChildrenUnlessExpanding()
    {
        var row = ui.Add<RowLayout>("row", new Rect(0f, 0f, 500f, 100f));
        var imageRect = ui.Add<Image>("area", new Rect(0f, 0f, 60f, 30f), row).UiRect;
        ui.Host.RunFrames();
        Assert.Equal(new Vector2(60f, 30f), imageRect.Size);

        row.ExpandsWidth = true;
        // The child is first stretched to 500. It must then follow the row down to 300, so the
        // stretched width may not be taken for its own size. The height stays at 30.
        ui.Host.RunFrames();
        row.UiRect.SetWidth(300f);
        ui.Host.RunFrames();
        Assert.Equal(new Vector2(300f, 30f), imageRect.Size);
    }

    [Fact]
    public void RowClosesTheGapOfHiddenAndDestroyedChildren()
    {
        var row = SetSize(ui.Add<RowLayout>("row", default), 500f, 100f);
        var emptyRect = UiRect.Of(new SceneObject("empty", row.Transform));
        var lastChild = AddChild(row, 100f, 50f);
        ui.Host.RunFrames();
        var positionX = lastChild.Transform.Position.X;

        emptyRect.Owner.Active = false;
        ui.Host.RunFrames();
        Assert.Equal(positionX - emptyRect.Width, lastChild.Transform.Position.X);

        emptyRect.Owner.Active = true;
        ui.Host.RunFrames();
        Assert.Equal(positionX, lastChild.Transform.Position.X);

        // Not only in the next frame, or a list whose rows are replaced would jump.
        EngineObject.Destroy(emptyRect.Owner);
        // No frame has run since Destroy, so the rebuild itself must leave the destroyed child
        // out.
        Layout.RebuildNow(row.UiRect);
        Assert.Equal(positionX - emptyRect.Width, lastChild.Transform.Position.X);
    }

    [Fact]
    public void FittedColumnGrowsWithWrappedText()
    {
        var column = SetSize(ui.Add<ColumnLayout>("column", default), 200f, 10f);
        column.Owner.AddComponent<SizeFitter>().Vertical = SizeFit.Preferred;
        var text = UiKit.Text(column, "中文中文中文", 40f);
        ui.Host.RunFrames();
        // Six characters of 40 units don't fit into 200, so the text takes two lines of 48. Two
        // characters need one line.
        Assert.Equal(96f, column.UiRect.Height, 2);

        text.Text = "中文";
        // Setting the text doesn't resize the column at once; the height changes with the rebuild.
        Assert.Equal(96f, column.UiRect.Height, 2);
        Layout.RebuildNow(column.UiRect);
        Assert.Equal(48f, column.UiRect.Height, 2);
    }

    [Theory]
    [InlineData(GridLimit.Flexible, 0, 2, 2)]
    [InlineData(GridLimit.Columns, 5, 4, 0)]
    [InlineData(GridLimit.Rows, 3, 0, 2)]
    public void GridPlacesCellsWithinItsLimit(GridLimit limit, int count, int column, int row)
    {
        var grid = SetSize(ui.Add<GridLayout>("grid", default), 250f, 400f);
        (grid.CellSize, grid.Spacing) = (new Vector2(70f, 40f), new Vector2(10f, 5f));
        (grid.Limit, grid.LimitCount) = (limit, Math.Max(1, count));
        UiRect lastCell = null!;
        for (var i = 0; i < (limit == GridLimit.Flexible ? 9 : 5); i++)
        {
            lastCell = AddChild(grid, 0f, 0f);
        }

        ui.Host.RunFrames();
        Assert.Equal(new Vector2(70f, 40f), lastCell.Size);
        // Positions are cell centres with y pointing up. Taking off half a cell and counting down
        // from the grid's height of 400 gives the distance from its top left corner, in steps of
        // 80 and 45.
        var topLeft = new Vector2(lastCell.Transform.Position.X - 35f, 400f - lastCell.Transform.Position.Y - 20f);
        Assert.Equal(new Vector2(column * 80f, row * 45f), topLeft);
    }

    [Fact]
    public void UnchangedLayoutIsNotRebuilt()
    {
        var row = SetSize(ui.Add<RowLayout>("row", default), 500f, 100f);
        AddChild(row, 100f, 50f);
        // Lets the first builds finish, so that any later increase of the count comes from an
        // unneeded rebuild.
        ui.Host.RunFrames(2);
        var buildCount = ui.Canvas.BuildCount;
        ui.Host.RunFrames(5);
        Assert.Equal(buildCount, ui.Canvas.BuildCount);
    }

    private static T SetSize<T>(T layout, float width, float height) where T : LayoutGroup
    {
        layout.UiRect.PlaceAt(Vector2.Zero, Vector2.Zero, new Vector2(width, height));
        return layout;
    }

    private static UiRect AddChild(Component parent, float width, float height)
    {
        var image = new SceneObject("child", parent.Transform).AddComponent<Image>();
        return UiKit.SetPreferredSize(image, width, height).UiRect;
    }
}
