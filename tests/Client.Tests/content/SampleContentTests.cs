using System.Text.Json;
using System.Text.RegularExpressions;
using FleetClient.ContentBuilder;
using Orv;
using Orv.Config;

namespace FleetClient.Tests.Content;

/// <summary>The sample game in content/ must compile, load and have the rows that the code needs.</summary>
public sealed class SampleContentTests : System.IDisposable
{
    private readonly TestHost host = TestHost.Create();
    private readonly FolderConfigFiles chinese;
    private readonly FolderConfigFiles english;

    public SampleContentTests()
    {
        var output = new StringWriter();
        var folders = new ContentFolders(
            Path.Combine(Repository.Root, "content"), Path.Combine(host.Folders.Persistent, "content"));
        Assert.True(new Builder(folders, output).Run([new TableStep()]), output.ToString());
        chinese = new FolderConfigFiles(folders.Assets);
        english = new FolderConfigFiles(folders.Assets, "en");
    }

    [Fact]
    public void PreloadedTablesHaveRows()
    {
        var scheduled = PreloadedTables.StartupTables.Concat(PreloadedTables.BackgroundTables).Concat(PreloadedTables.BattleTables);
        var empty = scheduled.Where(table => Load(chinese, table).Rows.Count == 0);

        Assert.Equal([typeof(NotListenProtoCategory)], empty);
    }

    [Fact]
    public void GameSettingsHaveTheExpectedFormat()
    {
        var settings = (GameSettingCategory)Load(chinese, typeof(GameSettingCategory));
        string Value(int id) => settings.Get(id)!.settingValue!;

        Assert.True(float.Parse(Value(GameSettingDefine.DUNGEON_FIGHT_PROECT_TIME_ID)) > 0);
        Assert.True(float.Parse(Value(GameSettingDefine.DUNGEON_NPC_FLEET_DETECT_RADIUS_ID)) > 0);
        Assert.True(int.Parse(Value(GameSettingDefine.LEGION_GVE_EACH_HP_BAR_CEILING_ID)) > 0);
        Assert.True(float.Parse(Value(GameSettingDefine.LEGION_GVE_GALAXY_MOVE_SPEED_ID)) > 0);
        Assert.True(long.Parse(Value(GameSettingDefine.LEGION_GVE_JUMP_OUT_GALAXY_TIME_ID)) > 0);
        Assert.Equal(3, JsonSerializer.Deserialize<int[]>(Value(GameSettingDefine.PER_FRAME_LIMIT_COUNT_ID))!.Length);
        Assert.NotEmpty(Value(GameSettingDefine.BILLBOARD_TEXT_ID));
        Assert.True(int.Parse(Value(GameSettingDefine.BATTLE_LOG_MAX_TIME_ID)) >= 0);
        Assert.True(int.Parse(Value(GameSettingDefine.BATTLE_PREPARE_TIME_ID)) > 0);
    }

    [Fact]
    public void TranslatedTextsHaveTheSamePlaceholders()
    {
        var texts = (TextCategory)Load(chinese, typeof(TextCategory));
        var translated = (TextCategory)Load(english, typeof(TextCategory));

        Assert.All(texts.list, row => Assert.Equal(
            Placeholders(row.content!),
            Placeholders(translated.Get(row.textId)!.content!)));
    }

    /// <summary>Energy doesn't regenerate in battles, and players can fit any device to any ship.</summary>
    [Fact]
    public void PlayerShipsStartWithEnoughEnergyForAnyDevice()
    {
        var ships = ((SpaceshipCategory)Load(chinese, typeof(SpaceshipCategory))).list.Where(ship => ship.display == 1);
        var dearest = ((DeviceCategory)Load(chinese, typeof(DeviceCategory))).list.Max(device => device.energyCost);

        Assert.All(ships, ship => Assert.True(ship.maxEnergy * ship.initialEnergyPercent / 10_000 >= dearest));
    }

    /// <summary>Players see the effects of captains and traits only in these texts.</summary>
    [Fact]
    public void CaptainAndTraitTextsStateTheirPercentages()
    {
        foreach (var language in new[] { chinese, english })
        {
            var skills = ((CaptainSkillCategory)Load(language, typeof(CaptainSkillCategory))).list
                .Select(static row => (row.info, row.attributeEffect));
            var traits = ((SpaceshipCharacterPlanCategory)Load(language, typeof(SpaceshipCharacterPlanCategory))).list
                .Select(static row => (row.characterInfo, row.attributeEffect));
            Assert.All(skills.Concat(traits), static row => Assert.All(
                JsonSerializer.Deserialize<int[][]>(row.attributeEffect!)!,
                effect => Assert.Contains($"{Math.Abs(effect[1]) / 100}%", row.Item1)));
        }
    }

    public void Dispose() => host.Dispose();

    private static IEnumerable<string> Placeholders(string text) =>
        Regex.Matches(text, @"\{\d\}").Select(match => match.Value).Order();

    private static IConfigTable Load(FolderConfigFiles files, Type table)
    {
        var file = files.Load(ConfigPath.GetFilePath(table.Name))!;
        return (IConfigTable)ProtobufHelper.FromBytes(table, file, 0, file.Length)!;
    }
}
