/*
 * Gives small JSON tables to the table step and checks the binary tables it writes and the text it
 * prints. A test writes its sources with Write, calls Build and compares the returned text, and
 * where the sources are good it may read the tables back with Load. The temporary folder is new
 * for each test, so only the tables that a test writes exist. For bad sources the tests expect the
 * messages in a fixed order, ending with a total.
 */
using FleetClient.ContentBuilder;
using Orv;
using Orv.Config;

namespace FleetClient.Tests.Content;

/// <summary>Builds table files from JSON sources.</summary>
public sealed class TableStepTests : System.IDisposable
{
    private readonly DirectoryInfo root = Directory.CreateTempSubdirectory("fleet-content-");

    [Fact]
    public void OmittedTableColumnsHaveDefaultValues()
    {
        // The comment and the trailing commas are deliberate, because the sources may contain
        // both.
        Write("DungeonTemplate", """
            [
              // Numbers for the client's eyes only.
              {
                "templateId": 7,
                "sceneRNs": ["Map_001_Sce"],
                "sceneElementList": [[1001, -20, 30], [1002, 5, 5]],
              },
            ]
            """);
        // These are the two elements that the template's sceneElementList names.
        Write("DungeonElement", """[{ "elementId": 1001 }, { "elementId": 1002 }]""");
        Write("LegionGvgBigMap", """[{ "rowId": 3, "column110": 0, "column2": -1 }]""");

        Assert.Equal("tables: 3 built", Build());

        var template = Load<DungeonTemplateCategory>().Get(7)!;
        // The source has no Id, yet this first row gets 1, while Get finds the row by its
        // templateId 7.
        Assert.Equal(1, template.Id);
        // A list of lists is stored as compact JSON text without the source's spaces, whereas the
        // list of names below stays a list.
        Assert.Equal("[[1001,-20,30],[1002,5,5]]", template.sceneElementList);
        Assert.Equal(["Map_001_Sce"], template.sceneRNs!);
        Assert.Null(template.note);
        // The numbered columns are read through an index, so column2 is [2].
        Assert.Equal(-1, Load<LegionGvgBigMapCategory>().Get(3)![2]);
    }

    [Fact]
    public void BilingualTextsCreateTwoTables()
    {
        Write("Text", """[{ "textId": 5, "content": { "zh": "护卫舰", "en": "Frigate" } }]""");

        // One source file counts as two tables because the "en" texts go into a table of their
        // own.
        Assert.Equal("tables: 2 built", Build());

        Assert.Equal("护卫舰", Load<TextCategory>().Get(5)!.content);
        Assert.Equal("Frigate", Load<TextCategory>("en").Get(5)!.content);
    }

    [Fact]
    public void TableErrorsAreReportedWithLineNumbers()
    {
        Write("Device", """
            [
              { "deviceId": 1, "mainType": 1, "coolDown": "fast" },
              {
                "deviceId": 1,
                "coolDwn": 4000,
                "name": { "en": "Laser" },
                "blockSizeId": 3,
              },
            ]
            """);
        // Even an empty table is an error if the client has no class for it.
        Write("Frigate", "[]");
        // The first array ends the document, so the comma after it is already the error.
        Write("Mail", "[{ \"mailId\": 1 }],\n[{ \"mailId\": 2 }]");
        Write("Text", "[\n{ \"textId\": 1\n\"content\": \"\" }]");

        // Mistakes inside the files come first, file by file, and references between tables
        // follow. Row 1 has mainType 1 and is looked up in DeviceTypeWeapon, while row 2 omits it
        // and is looked up in DeviceTypeAuxiliary. The folders are cut from each line; a line
        // without a slash, such as the total, stays whole, as LastIndexOf then gives -1 and the
        // cut starts at 0.
        Assert.Equal(
            [
                "Device.json:2: row 1 (deviceId 1): column coolDown: \"fast\" is not an integer",
                "Device.json:5: row 2 (deviceId 1): unknown column coolDwn",
                "Device.json:6: row 2 (deviceId 1): column name: { \"en\": \"Laser\" } is not a text in zh and en",
                "Device.json:7: row 2 (deviceId 1): column blockSizeId: 3 is not a list",
                "Device.json:3: row 2 (deviceId 1): row 1 already has this key",
                "Frigate.json:1: the client has no table FrigateCategory",
                "Mail.json:1: ',' is invalid after a single JSON value. Expected end of data.",
                "Text.json:3: '\"' is invalid after a value. Expected either ',', '}', or ']'.",
                "Device.json:2: row 1 (deviceId 1): DeviceTypeWeapon has no row 1",
                "Device.json:3: row 2 (deviceId 1): DeviceTypeAuxiliary has no row 1",
                "tables: 10 errors",
            ],
            Build().Split('\n').Select(line => line[(line.LastIndexOf('/') + 1)..]));
        // A single bad table keeps all tables from being written.
        Assert.False(Directory.Exists(Path.Combine(root.FullName, "out", "Assets")));
    }

    /// <summary>This data is built into the server, so errors would otherwise appear only at the login.</summary>
    [Fact]
    public void ServerDataIsCheckedAgainstTheTables()
    {
        // Only ship 2001 exists, so 2002 in the new player's data has no row.
        Write("Spaceship", """[{ "spaceShipId": 2001 }]""");
        // No enemy plan is given, so the messages name plan 0. Ship 2001 has a row in Spaceship,
        // but a mission's target must also be in the battle's plan.
        Write("Battle", """
            [{ "battleId": 1, "targetMissionParams": [[1003, 2001]], "endMissionParams": [[12]], "battleDisplay": [2002] }]
            """);
        Write("../server/NewPlayer", """
            { "BagInfo": { "spaceship": [
              { "id": 1, "defineId": 2001, "level": "1" },
              { "id": 1, "defineId": 2002, "lvl": 1 },
            ] } }
            """);
        Write("../lobby/Tasks", """[{ "taskId": 1, "message": "FIGHT_OVR", "name": { "zh": "任务" } }]""");
        Write("../lobby/Goods", """[{ "goodsId": 1 "money": 5 }]""");

        Assert.Equal(
            [
                "Battle.json:1: row 1 (battleId 1): the mission's target ship 2001 is not in enemy plan 0",
                "Battle.json:1: row 1 (battleId 1): unknown mission type 12",
                "Battle.json:1: row 1 (battleId 1): the marked ship 2002 is not in enemy plan 0",
                "NewPlayer.json:2: level is a number, not a text",
                "NewPlayer.json:3: id 1 is already used",
                "NewPlayer.json:3: Spaceship has no row 2002",
                "NewPlayer.json:3: unknown member 'lvl'",
                "Goods.json:1: '\"' is invalid after a value. Expected either ',', '}', or ']'.",
                "Tasks.json:1: ProtoIdDefine has no FIGHT_OVR",
                "Tasks.json:1: name is not a text in zh and en",
                "tables: 10 errors",
            ],
            Build().Split('\n').Select(line => line[(line.LastIndexOf('/') + 1)..]));
    }

    [Fact]
    public void MissingSoundOfAnAudioRowIsReported()
    {
        // The expected path shows how the row is resolved: audioType 2 selects the folder
        // Sound2DS, and audioRN gives the file name without its extension.
        Write("Audio", """[{ "Id": 1, "audioType": 2, "audioRN": "Gone" }]""");
        Assert.Contains(
            "Audio.json:1: row 1 (Id 1): unknown sound 'Assets/Res/Audio/Sound2DS/Gone.wav'", Build());
    }

    [Fact]
    public void OnlyChangedTablesAreBuilt()
    {
        // A plain text instead of a zh and en pair creates one table, so this and the empty KcpMsg
        // make two.
        Write("Text", """[{ "textId": 1, "content": "a" }]""");
        Write("KcpMsg", "[]");

        Assert.Equal("tables: 2 built", Build());
        Assert.Equal("tables: nothing has changed", Build());

        File.Delete(Path.Combine(root.FullName, "content", "tables", "KcpMsg.json"));
        // A deleted source counts as one change, and its old output file must disappear too.
        Assert.Equal("tables: 1 built", Build());
        Assert.Equal(["TextCategory.bytes"], Directory.GetFiles(Tables()).Select(Path.GetFileName));

        File.Delete(Path.Combine(Tables(), "TextCategory.bytes"));
        // The source is unchanged, but a missing output file is enough to build the table again.
        Assert.Equal("tables: 1 built", Build());
    }

    public void Dispose() => root.Delete(recursive: true);

    private void Write(string table, string json)
    {
        // A name that starts with "../" reaches the folders beside tables, and the missing folders
        // are created.
        var file = Path.Combine(root.FullName, "content", "tables", table + ".json");
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, json);
    }

    /// <summary>Builds the tables and returns the builder's output without the duration.</summary>
    private string Build()
    {
        // The fixed line end keeps carriage returns out of the lines that the tests split at '\n'.
        var output = new StringWriter { NewLine = "\n" };
        var folders = new ContentFolders(Path.Combine(root.FullName, "content"), Path.Combine(root.FullName, "out"));
        new BuildRunner(folders, output).Run([new TableStep()]);
        var text = output.ToString().TrimEnd();
        // The duration follows the last " (" of the text. Searching from the end matters because
        // error lines contain parts such as " (deviceId 1)".
        return text[..text.LastIndexOf(" (", StringComparison.Ordinal)];
    }

    /// <summary>
    /// The tables for "en" lie in out/en/Assets/Res/Data/Config, beside the main set in out/Assets.
    /// </summary>
    private string Tables(string language = "") =>
        Path.Combine(root.FullName, "out", language, "Assets", "Res", "Data", "Config");

    private TTable Load<TTable>(string language = "")
    {
        var file = File.ReadAllBytes(Path.Combine(Tables(language), typeof(TTable).Name + ".bytes"));
        return (TTable)ProtobufHelper.FromBytes(typeof(TTable), file, 0, file.Length)!;
    }
}
