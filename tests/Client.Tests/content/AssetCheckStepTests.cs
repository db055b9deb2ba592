/*
 * Runs the content build on small file trees in a temporary folder and compares the errors it
 * prints. Each test writes just the scripts, tables, prefabs or scenes it needs, then calls Build,
 * which runs the table, file and check steps and requires the build to fail. GetScriptErrors keeps
 * only errors located in Lua scripts, cuts the folder from their paths and sorts them, while the
 * last two tests pick their lines by message text.
 */
using FleetClient.ContentBuilder;

namespace FleetClient.Tests.Content;

/// <summary>Static checks of Lua scripts, for names that would be nil at run time.</summary>
public sealed class AssetCheckStepTests : System.IDisposable
{
    /// <summary>
    /// The test framework creates a new instance for each test, so every test starts with an empty
    /// folder of its own.
    /// </summary>
    private readonly DirectoryInfo root = Directory.CreateTempSubdirectory("fleet-content-");

    public void Dispose() => root.Delete(recursive: true);

    [Fact]
    public void MissingWidgetsOfScriptPanelsAreReported()
    {
        // The broken entries fail in different ways: Home points to a script that doesn't exist,
        // Shop has id 302 but no row in UIManage, and Bank has no id. Mail is complete, so its
        // script is checked against its prefab.
        Write("Assets/Res/Lua/Core/Panels.lua.txt", """
            local Panels = { Mail = 301, Shop = 302 }
            local files = {
              [PanelIdEnum.Home] = "Module/Home/Home",
              [Panels.Mail] = "Module/Mail/Mail",
              [Panels.Shop] = "Module/Shop/Shop",
              [Panels.Bank] = "Module/Bank/Bank",
            }
            """);
        Write("tables/UIManage.json", """
            [
              { "panelId": 2, "resNameFull": "Assets/Res/Prefab/UI/Mail.prefab" },
              { "panelId": 301, "resNameFull": "Assets/Res/Prefab/UI/Mail.prefab" },
            ]
            """);
        // Names count from any UIReference in the prefab, also from one nested in a list item, so
        // btnTake is found although the outer one has only list.
        Write("Assets/Res/Prefab/UI/Mail.prefab", """
            {
              "UIReference": { "Names": ["list"] },
              "children": [{
                "name": "list",
                "children": [{ "UIReference": { "Names": ["btnTake"] }, "children": [{ "name": "btnTake" }] }]
              }],
            }
            """);
        // Widgets are found both as strings in calls ("Close") and as members (txtName, gone). The
        // name in the comment is ignored, and so are members that aren't widgets, such as Text and
        // transform.
        Write("Assets/Res/Lua/Module/Mail/Mail.lua.txt", """
            self.list = self:rows("list", self.fill) -- not btnOld
            self:click("Close", self.close)
            function Mail.fill(row) row.btnTake.Text, row.txtName.Text = self.ui.transform, self.ui.gone end
            """);
        Write("Assets/Res/Lua/Module/News/News.lua.txt", "-- Panel.new(Panels.Old)\nreturn Panel.new(Panels.News)");

        Assert.Equal(
            [
                "Mail.lua.txt:2: template Mail has no widget 'Close' in a UIReference",
                "Mail.lua.txt:3: template Mail has no widget 'gone' in a UIReference",
                "Mail.lua.txt:3: template Mail has no widget 'txtName' in a UIReference",
                "News.lua.txt:2: panel News can't be opened: it is missing in 'Assets/Res/Lua/Core/Panels.lua.txt'",
                "Panels.lua.txt:3: file 'Assets/Res/Lua/Module/Home/Home.lua.txt' not found",
                "Panels.lua.txt:5: panel Shop has no id, or no row in UIManage",
                "Panels.lua.txt:6: panel Bank has no id, or no row in UIManage",
            ],
            GetScriptErrors());
    }

    [Fact]
    public void UnknownNamesInScriptsAreReported()
    {
        Write("Assets/Res/Lua/Main.lua.txt", """
            local Purse = require "Core/Purse"
            local first, last = 1, Purse.Most -- frist
            for i = first, last do print("frist" .. i, Purse.full(i), Purse.emtpy) end
            function Purse.fill(amount) Purse.amount = amuont end
            function Purse.pay() Purse.txtMoney.Txet, Purse.txtMoney.Text = Wallet .. "", last end
            """);
        Write("Assets/Res/Lua/Core/Purse.lua.txt", "return { Most = 3, full = function(_) end }");
        Assert.Equal(
            [
                "Main.lua.txt:3: undefined name 'emtpy'",
                "Main.lua.txt:4: undefined name 'amuont'",
                "Main.lua.txt:5: undefined name 'Txet'",
                "Main.lua.txt:5: undefined name 'Wallet'",
                "Main.lua.txt:5: undefined name 'txtMoney'",
            ],
            GetScriptErrors());

        // While a script has a syntax error, only that is reported; the unknown names in Main,
        // which is unchanged, no longer appear.
        Write("Assets/Res/Lua/Core/Purse.lua.txt", "\nreturn { Most = }");
        Assert.Equal(["Purse.lua.txt:2: unexpected symbol near '}'"], GetScriptErrors());
    }

    [Fact]
    public void MissingAssetsNamedInClientCodeAreReported()
    {
        // The content holds only this prefab, so the path in the error comes from the client's
        // code and not from a file written here.
        Write("Assets/Res/Prefab/Dungeon/Misc/Dungeon_Map_Line_Pre.prefab", "{}");
        Assert.Equal(
            "DMapCircle loads 'Assets/Res/Prefab/Dungeon/Misc/Dungeon_Map_BorderLine_Pre.prefab', which doesn't exist",
            Assert.Single(Build(), static line => line.Contains("DMapCircle loads")).Split(": ")[^1]);
    }

    [Fact]
    public void MissionsThatPlayersCannotOpenAreReported()
    {
        // Missions 1 and 2 both lead to 3, and nothing leads to 2, so 2 can't be unlocked. Nothing
        // leads to 1 either, but it isn't reported. Mission 3 can be unlocked but has no object in
        // the scene below.
        Write("Assets/Res/Lua/Data/Missions.lua.txt", """
            return { { missionId = 1, next = 3 }, { missionId = 2, next = 3 }, { missionId = 3 } }
            """);
        Write("Assets/Res/Scene/Map_001_Sce.scene", """{ "children": [{ "name": "1" }, { "name": "2" }] }""");
        Assert.Equal(
            [
                "mission 2 is never unlocked, because no other one has it as \"next\"",
                "mission 3 has no object \"3\" on the star map",
            ],
            Build().Where(static line => line.Contains(": mission ")).Select(static line => line.Split(": ")[^1]).Order());
    }

    /// <returns>Errors in scripts.</returns>
    private IEnumerable<string> GetScriptErrors() => Build().Where(static line => line.Contains(".lua.txt:"))
        .Select(static line => Path.GetFileName(line[..line.IndexOf(':')]) + line[line.IndexOf(':')..]).Order();

    /// <returns>All errors.</returns>
    private string[] Build()
    {
        var output = new StringWriter();
        var folders = new ContentFolders(Path.Combine(root.FullName, "content"), Path.Combine(root.FullName, "out"));
        // Run returns false if the build fails, so this helper only suits content with at least
        // one error.
        Assert.False(new BuildRunner(folders, output).Run([new TableStep(), new FileStep(), new AssetCheckStep()]));
        return output.ToString().Split('\n');
    }

    private void Write(string assetPath, string text)
    {
        var file = Path.Combine(root.FullName, "content", assetPath);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        // Replaces an existing file, which lets a test change a script and build again.
        File.WriteAllText(file, text);
    }
}
