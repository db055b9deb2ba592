/*
 * Compares the binary form of table rows with protobuf-net and with bytes written by hand. The
 * main test goes through the table classes found by CreateAllTables, builds a reference model from
 * each table's own columns, fills a row with GetSampleValue, and requires that reading and writing
 * both agree with the reference. The other tests cover lists in mixed storage forms, long lists
 * cut into single entries, and grid rows that use one field per cell.
 */
using Orv;
using Orv.Config;
using ProtoBuf.Meta;

namespace FleetClient.Tests.Config;

/// <summary>Binary format of table rows.</summary>
public sealed class RowFormatTests
{
    /// <summary>Compares the table format with protobuf-net, configured with the same columns.</summary>
    [Fact]
    public void TableRowsMatchTheProtobufFormat()
    {
        foreach (var table in CreateAllTables().Where(table => table.RowType.BaseType == typeof(ProtoObject)))
        {
            var referenceModel = RuntimeTypeModel.Create();
            referenceModel.AutoCompile = false;
            // With default behaviour off, protobuf-net takes no members by itself, so the model
            // has just the columns added below, under the same numbers.
            var referenceType = referenceModel.Add(table.RowType, applyDefaultBehaviour: false);
            foreach (var column in table.Columns)
            {
                referenceType.Add(column.Tag, column.Name);
            }

            var row = (IConfig)Activator.CreateInstance(table.RowType)!;
            foreach (var column in table.Columns)
            {
                column.SetValue(row, GetSampleValue(column));
            }

            using var protobufStream = new MemoryStream();
            referenceModel.Serialize(protobufStream, row);
            var parsedRow = ProtobufHelper.FromBytes(table.RowType, protobufStream.ToArray(), 0, (int)protobufStream.Length);

            Assert.All(table.Columns, column => Assert.Equal(GetSampleValue(column), column.GetValue((IConfig)parsedRow!)));
            // Equal bytes also fix the order of the fields and the way lists are stored, which
            // reading back alone would not show.
            Assert.Equal(Convert.ToHexString(protobufStream.ToArray()), Convert.ToHexString(ProtobufHelper.ToBytes(row)));
        }
    }

    /// <summary>
    /// 18 introduces a single number of field 3 and 1A a packed block of them; both forms append to
    /// the same list. Other fields in between and an empty block (1A 00) leave it intact, so the
    /// fourth case gives 7, 8. Without any entry the list is null, not empty.
    /// </summary>
    [Theory]
    [InlineData("", null)]
    [InlineData("18 01 18 02", new[] { 1, 2 })]
    [InlineData("1A 02 01 02 18 03", new[] { 1, 2, 3 })]
    [InlineData("18 07 10 05 1A 00 18 08", new[] { 7, 8 })]
    [InlineData("18 FF FF FF FF FF FF FF FF FF 01 A0 06 01", new[] { -1 })]
    public void TableListsMayBePackedOrUnpacked(string hex, int[]? expected)
    {
        var bytes = Convert.FromHexString(hex.Replace(" ", ""));
        var row = (ObjectFeatureTag)ProtobufHelper.FromBytes(typeof(ObjectFeatureTag), bytes, 0, bytes.Length)!;

        Assert.Equal(expected, row.featureTagList);
    }

    [Fact]
    public void SplitTableListsAreReadWithoutQuadraticMemory()
    {
        // Entries of two lists alternate, so neither arrives as one run. The input has 20,000 × 4
        // = 80,000 bytes, which allows 8 MB; growing an int array by one element per entry would
        // allocate about 800 MB. The counter covers only the current thread, so tests running in
        // parallel don't disturb it.
        var bytes = Convert.FromHexString(string.Concat(Enumerable.Range(0, 20_000).Select(static i => $"480{i % 8}7001")));
        var allocatedBefore = GC.GetAllocatedBytesForCurrentThread();
        var row = (Orv.Config.Battle)ProtobufHelper.FromBytes(typeof(Orv.Config.Battle), bytes, 0, bytes.Length)!;
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - allocatedBefore, 0, 100 * bytes.Length);
        Assert.Equal(Enumerable.Range(0, 20_000).Select(static i => i % 8), row.battleMapRI);
        Assert.Equal(20_000, row.playerInitialPoint!.Length);
    }

    [Fact]
    public void GridRowsStoreEachCellUnderItsOwnNumber()
    {
        var row = new LegionGveBigMap { Id = 1, rowId = 2, [1] = [7, 12], [80] = [-1] };

        var copy = (LegionGveBigMap)row.Clone();

        // Cell n is stored as field n + 2, after Id and rowId: cell 1 is field 3 (18), and cell 80
        // is field 82 (90 05). Lists are written unpacked, with the number repeated before each
        // element.
        Assert.Equal(
            "08011002" + "1807180C" + "9005FFFFFFFFFFFFFFFFFF01",
            Convert.ToHexString(ProtobufHelper.ToBytes(row)));
        Assert.Equal([7, 12], copy[1]!);
        Assert.Equal([-1], copy[80]!);
        Assert.Null(copy[2]);
        // Indexes outside the grid read as null, like an unset cell, and don't throw.
        Assert.Null(copy[0]);
        Assert.Null(copy[81]);
    }

    private static IEnumerable<IConfigTable> CreateAllTables() =>
        from type in typeof(IConfig).Assembly.GetTypes()
        where type.IsDefined(typeof(ConfigAttribute), inherit: false)
        select (IConfigTable)Activator.CreateInstance(type)!;

    /// <summary>
    /// Values depend on the column's number or name where the type allows, so mixed-up columns are
    /// noticed: number 2 gives -2, number 3 gives 3000. None is zero, false or null, since such a
    /// value couldn't prove that the column was stored.
    /// </summary>
    private static object GetSampleValue(ConfigColumn column) => column.ValueType switch
    {
        var type when type == typeof(int) => column.Tag % 2 == 0 ? -column.Tag : column.Tag * 1000,
        var type when type == typeof(bool) => true,
        var type when type == typeof(float) => 0.5f,
        var type when type == typeof(string) => $"{column.Name} 舰",
        var type when type == typeof(int[]) => new[] { column.Tag, 0, -1 },
        _ => new[] { column.Name, "" },
    };
}
