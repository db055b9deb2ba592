/*
 * Checks how config tables index their rows: how several keys become one, what happens to
 * duplicates, and the extra lookups of some tables. Most tests go through SaveAndLoad, which
 * serializes rows, parses them again and returns the new table with the console text of the parse;
 * GetDuplicateKeyErrors then picks the duplicate messages from that text. Parsing also replaces
 * the table's static Instance, and two tests rely on this to tell whether a load took effect.
 * Damaged and empty files are passed to ProtobufHelper directly.
 */
using Orv;
using Orv.Config;

namespace FleetClient.Tests.Config;

/// <summary>Keys and lookups of config tables, and damaged table files.</summary>
public sealed class ConfigTableTests
{
    [Fact]
    public void DuplicateTableKeyKeepsTheFirstRowAndIsLogged()
    {
        // The key is unitId, not eventId: rows 1 and 3 share -1 although their eventId differs,
        // while rows 1 and 2 share eventId 9 without a conflict. The duplicate stays in the list
        // but is missing from the lookup.
        var (table, console) = SaveAndLoad<EventCategory>(
            new Event { eventId = 9, unitId = -1, eventName = "first" },
            new Event { eventId = 9, unitId = 4 },
            new Event { eventId = 3, unitId = -1, eventName = "second" });

        Assert.Equal("first", table.Get(-1)!.eventName);
        Assert.True(table.Contain(-1));
        Assert.False(table.Contain(9));
        Assert.Equal([-1L, 4L], table.GetAll().Keys);
        Assert.Equal(3, table.list.Count);
        Assert.Same(table.list[0], table.GetOne());
        Assert.Equal(["数据异常，策划检查多个key是否相同。-1"], GetDuplicateKeyErrors(console));
    }

    /// <summary>
    /// The first key is shifted by 32 bits, the second by 16, and the two are merged bitwise, so
    /// large or negative second keys spill into the first. 65536 shifted by 16 is 1 shifted by 32,
    /// so (0, 65536) equals (1, 0). A second key of -1 sets all upper bits, so the first key is
    /// lost and both (1, -1) and (5, -1) give -65536.
    /// </summary>
    [Theory]
    [InlineData(7, 3, 7, 4, (7L << 32) + (3 << 16), false)]
    [InlineData(0, 65536, 1, 0, 1L << 32, true)]
    [InlineData(1, -1, 5, -1, -65536, true)]
    public void TwoKeysAreCombinedAndMayCollide(int a, int b, int c, int d, long combinedKey, bool collides)
    {
        var (table, console) = SaveAndLoad<TipCategory>(
            new Tip { tipId = a, tipFolio = b },
            new Tip { tipId = c, tipFolio = d });

        Assert.Same(table.list[0], table.Get(combinedKey));
        Assert.Same(table.list[0], table.GetByKeys(a, b, 0, 0));
        // After a collision, looking up the second pair silently returns the first row; only the
        // log tells that a row is hidden.
        Assert.Same(table.list[collides ? 0 : 1], table.GetByKeys(c, d, 0, 0));
        Assert.Equal(collides ? [$"数据异常，策划检查多个key是否相同。{c}, {d}, "] : [], GetDuplicateKeyErrors(console));
    }

    [Fact]
    public void ThreeKeysAreCombined()
    {
        var (table, console) = SaveAndLoad<EventDynamicRewardListCategory>(
            new EventDynamicRewardList { indexId = 3, region = 2, minLevel = 1 },
            new EventDynamicRewardList { indexId = 3, region = 2, minLevel = 1, maxLevel = 9 });

        // The third key is shifted by 8 bits. maxLevel isn't part of the key, so rows that differ
        // only there are duplicates.
        Assert.Same(table.list[0], table.Get((3L << 32) + (2 << 16) + (1 << 8)));
        Assert.Equal(["数据异常，策划检查多个key是否相同。3, 2, 1, "], GetDuplicateKeyErrors(console));
    }

    [Fact]
    public void EmptyTableFileHasNoRows()
    {
        var table = (TextCategory)ProtobufHelper.FromBytes(typeof(TextCategory), [], 0, 0)!;

        Assert.Same(table, TextCategory.Instance);
        Assert.Null(table.Get(0));
        Assert.Null(table.GetOne());
        Assert.Empty(table.GetAll());
    }

    /// <summary>
    /// In the first case, the row announces 5 bytes but two follow. In the second, FF has its top
    /// bit set, which says that another byte of the number comes, but the data ends. The others
    /// have complete lengths but a wrong storage type or an invalid field number.
    /// </summary>
    [Theory]
    [InlineData("0A 05 08 01", "ends inside a value of 5 bytes")]
    [InlineData("0A 02 08 FF", "ends inside a number")]
    [InlineData("0A 03 0A 01 41", "stored as Bytes, not as Varint")]
    [InlineData("0A 01 00", "number 0")]
    [InlineData("0A 01 7B", "unknown type 3")]
    [InlineData("08 01", "stored as Varint, not as Bytes")]
    public void DamagedTableFileIsLoggedAndChangesNothing(string hex, string expectedError)
    {
        using var host = TestHost.Create();
        // Loaded first, so that Instance holds a valid table which the failed parse could wrongly
        // replace.
        var (validTable, _) = SaveAndLoad<KcpMsgCategory>(new KcpMsg { Id = 2020 });
        var bytes = Convert.FromHexString(hex.Replace(" ", ""));

        Assert.Null(ProtobufHelper.FromBytes(typeof(KcpMsgCategory), bytes, 0, bytes.Length));

        Assert.Same(validTable, KcpMsgCategory.Instance);
        host.ExpectError("protobuf 解析异常，类型：KcpMsgCategory, System.IO.InvalidDataException");
        Assert.Contains(host.Lines, line => line.Contains(expectedError));
    }

    [Fact]
    public void ReloadedTableKeepsOldRowsUnchanged()
    {
        var (oldTable, _) = SaveAndLoad<TextCategory>(new Text { textId = 1, content = "old" });
        // A reload creates new row objects instead of overwriting the old ones, so code that holds
        // a row sees the old content until it looks the row up again.
        var oldRow = oldTable.Get(1)!;

        var (newTable, _) = SaveAndLoad<TextCategory>(new Text { textId = 1, content = "new" });

        Assert.Same(newTable, TextCategory.Instance);
        Assert.Equal("old", oldRow.content);
        Assert.Equal("new", newTable.Get(1)!.content);
    }

    [Fact]
    public void AudioRowsAreFoundByClipName()
    {
        var (table, console) = SaveAndLoad<AudioCategory>(
            new Audio { Id = 1, audioRN = "a" },
            new Audio { Id = 2, audioRN = "a" },
            new Audio { Id = 3 });

        // Rows are indexed by name and by Id separately: the second "a" is left out of the name
        // lookup but is still found by its Id. The row without a name is logged too, with nothing
        // after the message.
        Assert.Same(table.list[0], table.m_audioDic["a"]);
        Assert.True(table.CheckByAudioRN("a"));
        Assert.NotNull(table.Get(2));
        Assert.Equal(
            ["数据异常，策划检查多个key是否相同。a", "数据异常，策划检查多个key是否相同。"],
            GetDuplicateKeyErrors(console));
    }

    [Fact]
    public void AiRowsAreGroupedAndSortedById()
    {
        var (table, _) = SaveAndLoad<AIConfigCategory>(
            new AIConfig { Id = 5, AIConfigId = 1 },
            new AIConfig { Id = 2, AIConfigId = 1 },
            new AIConfig { Id = 9, AIConfigId = 2 });

        Assert.Equal([2, 5], table.GetAI(1).Keys);
        Assert.Equal([9], table.GetAI(2).Keys);
        // An unknown group throws, unlike Get, which returns null for an unknown key.
        Assert.Throws<KeyNotFoundException>(() => table.GetAI(3));
    }

    [Fact]
    public void CaptainSkillIsTheFirstRowOfItsGroup()
    {
        var (table, _) = SaveAndLoad<CaptainSkillCategory>(
            new CaptainSkill { skillGroupId = 8, skillLevel = 2 },
            new CaptainSkill { skillGroupId = 8, skillLevel = 1 });

        // First means file order, not lowest level: level 2 is written before level 1 and wins.
        Assert.Equal(2, table.GetBySkillGroupId(8)!.skillLevel);
        Assert.Equal(1, table.GetByKeys(8, 1, 0, 0)!.skillLevel);
        Assert.Null(table.GetBySkillGroupId(9));
    }

    /// <summary>Writes rows to a table file, reads it, and returns the table with the console output.</summary>
    private static (TTable Table, string Console) SaveAndLoad<TTable>(params IConfig[] rows)
        where TTable : IConfigTable, new()
    {
        var sourceTable = new TTable();
        // Filled and serialized before the console is redirected, so only messages from parsing
        // are captured.
        Array.ForEach(rows, sourceTable.Add);
        var tableBytes = ProtobufHelper.ToBytes(sourceTable);
        var originalOutput = Console.Out;
        using var capturedOutput = new StringWriter();
        Console.SetOut(capturedOutput);
        try
        {
            // Tuple elements are evaluated from left to right, so parsing has finished before the
            // captured text is read.
            return ((TTable)ProtobufHelper.FromBytes(typeof(TTable), tableBytes, 0, tableBytes.Length)!,
                capturedOutput.ToString());
        }
        finally
        {
            // Console output is shared by the whole process and must be restored even if parsing
            // throws.
            Console.SetOut(originalOutput);
        }
    }

    private static string[] GetDuplicateKeyErrors(string console) =>
        [.. console.Split('\n').Where(line => line.StartsWith("数据异常", StringComparison.Ordinal))];
}
