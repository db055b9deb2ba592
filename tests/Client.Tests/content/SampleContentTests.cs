/*
 * Builds the tables of the repository's sample content and checks rules about their values that
 * the compiler can't enforce. The constructor runs the table step for each test, writes below the
 * test host's own folder and opens the result twice, once as it is and once for "en". Load turns a
 * table type into a filled table from either set. The tests then check row counts, number formats,
 * energy values and the match between texts and numbers.
 */
using System.Text.Json;
using System.Text.RegularExpressions;
using FleetClient.ContentBuilder;
using Orv;
using Orv.Config;

namespace FleetClient.Tests.Content;

/// <summary>The sample game in content/ must compile, load and have the rows that the code needs.</summary>
public sealed class SampleContentTests : System.IDisposable
{
    /// <summary>
    /// This initializer runs before the constructor's body, which needs the host's folder for its
    /// output.
    /// </summary>
    private readonly TestHost host = TestHost.Create();
    private readonly FolderConfigFiles chineseFiles;
    private readonly FolderConfigFiles englishFiles;

    public SampleContentTests()
    {
        var output = new StringWriter();
        var folders = new ContentFolders(
            Path.Combine(Repository.Root, "content"), Path.Combine(host.Folders.Persistent, "content"));
        // The builder's text serves as the failure message, so a broken table shows its own errors
        // instead of just a failed assertion.
        Assert.True(new BuildRunner(folders, output).Run([new TableStep()]), output.ToString());
        chineseFiles = new FolderConfigFiles(folders.Assets);
        englishFiles = new FolderConfigFiles(folders.Assets, "en");
    }

    [Fact]
    public void PreloadedTablesHaveRows()
    {
        var scheduled =
            PreloadedTables.StartupTables.Concat(PreloadedTables.BackgroundTables).Concat(PreloadedTables.BattleTables);
        var emptyTables = scheduled.Where(table => Load(chineseFiles, table).Rows.Count == 0);

        // The comparison works in both directions: another empty table fails the test, and so does
        // NotListenProtoCategory once it gets a row.
        Assert.Equal([typeof(NotListenProtoCategory)], emptyTables);
    }

    [Fact]
    public void GameSettingsHaveTheExpectedFormat()
    {
        var settings = (GameSettingCategory)Load(chineseFiles, typeof(GameSettingCategory));
        // Values are stored as text, so each assertion below parses one with the type it expects.
        // A missing row gives null here and ends the test with an exception.
        string GetSettingValue(int id) => settings.Get(id)!.settingValue!;

        Assert.True(float.Parse(GetSettingValue(GameSettingDefine.DUNGEON_FIGHT_PROECT_TIME_ID)) > 0);
        Assert.True(float.Parse(GetSettingValue(GameSettingDefine.DUNGEON_NPC_FLEET_DETECT_RADIUS_ID)) > 0);
        // The choice of parser is part of the check: int.Parse throws on a fraction such as 1.5.
        Assert.True(int.Parse(GetSettingValue(GameSettingDefine.LEGION_GVE_EACH_HP_BAR_CEILING_ID)) > 0);
        Assert.True(float.Parse(GetSettingValue(GameSettingDefine.LEGION_GVE_GALAXY_MOVE_SPEED_ID)) > 0);
        Assert.True(long.Parse(GetSettingValue(GameSettingDefine.LEGION_GVE_JUMP_OUT_GALAXY_TIME_ID)) > 0);
        // This setting is a JSON array of exactly three whole numbers, such as [1,2,3].
        Assert.Equal(3, JsonSerializer.Deserialize<int[]>(GetSettingValue(GameSettingDefine.PER_FRAME_LIMIT_COUNT_ID))!.Length);
        Assert.NotEmpty(GetSettingValue(GameSettingDefine.BILLBOARD_TEXT_ID));
        // Zero is accepted for this setting, while the other numbers must be positive.
        Assert.True(int.Parse(GetSettingValue(GameSettingDefine.BATTLE_LOG_MAX_TIME_ID)) >= 0);
        Assert.True(int.Parse(GetSettingValue(GameSettingDefine.BATTLE_PREPARE_TIME_ID)) > 0);
    }

    [Fact]
    public void TranslatedTextsHaveTheSamePlaceholders()
    {
        var texts = (TextCategory)Load(chineseFiles, typeof(TextCategory));
        var translatedTexts = (TextCategory)Load(englishFiles, typeof(TextCategory));

        // A translation may move placeholders but not drop, add or repeat them. A text without a
        // translated row fails too, because Get then has no row to return.
        Assert.All(texts.list, row => Assert.Equal(
            GetPlaceholders(row.content!),
            GetPlaceholders(translatedTexts.Get(row.textId)!.content!)));
    }

    /// <summary>Energy doesn't regenerate in battles, and players can fit any device to any ship.</summary>
    [Fact]
    public void PlayerShipsStartWithEnoughEnergyForAnyDevice()
    {
        var ships = ((SpaceshipCategory)Load(chineseFiles, typeof(SpaceshipCategory))).list.Where(ship => ship.display == 1);
        // The costliest device sets the limit for every ship, since any device may be fitted.
        var maxEnergyCost = ((DeviceCategory)Load(chineseFiles, typeof(DeviceCategory))).list.Max(device => device.energyCost);

        // The percentage counts in ten-thousandths: a ship with maxEnergy 500 and 8000 starts with
        // 400, which must cover the highest device cost.
        Assert.All(ships, ship => Assert.True(ship.maxEnergy * ship.initialEnergyPercent / 10_000 >= maxEnergyCost));
    }

    /// <summary>Players see the effects of captains and traits only in these texts.</summary>
    [Fact]
    public void CaptainAndTraitTextsStateTheirPercentages()
    {
        // Texts and numbers come from the same language's tables, so the check is repeated for
        // each set.
        foreach (var configFiles in new[] { chineseFiles, englishFiles })
        {
            var buffs = ((BuffCategory)Load(configFiles, typeof(BuffCategory))).list.ToDictionary(static row => row.buffId);
            var skills = ((CaptainSkillCategory)Load(configFiles, typeof(CaptainSkillCategory))).list;
            // The first number of each combatEffect pair is a buffId, and an unknown one throws in
            // the dictionary. Buffs whose buffEffectAttribute is 0 are left out, so their texts
            // need no percentage.
            var buffEffects = skills
                .SelectMany(static row => ReadPairs(row.combatEffect), (row, buff) => (row.info, Buff: buffs[buff[0]]))
                .Where(static row => row.Buff.buffEffectAttribute != 0)
                .Select(static row => (row.info, Value: row.Buff.buffEffectValue));
            var traits = ((SpaceshipCharacterPlanCategory)Load(configFiles, typeof(SpaceshipCharacterPlanCategory))).list
                .SelectMany(static row => ReadPairs(row.attributeEffect), static (row, effect) => (row.characterInfo, effect[1]));
            // Three sources are joined as pairs of text and value. Values are hundredths of a
            // percent and the sign is dropped, so both 1500 and -1500 require "15%" in the text.
            Assert.All(
                skills.SelectMany(static row => ReadPairs(row.attributeEffect), static (row, effect) => (row.info, effect[1]))
                    .Concat(buffEffects).Concat(traits),
                static row => Assert.Contains($"{Math.Abs(row.Item2) / 100}%", row.Item1));
        }
    }

    public void Dispose() => host.Dispose();

    /// <summary>
    /// Sorting makes the order in the sentence irrelevant: "{1} of {0}" and "{0}: {1}" both give
    /// {0}, {1}. Repeated placeholders are kept.
    /// </summary>
    private static IEnumerable<string> GetPlaceholders(string text) =>
        Regex.Matches(text, @"\{\d\}").Select(match => match.Value).Order();

    /// <summary>
    /// The text is a list of lists, so [[12,500],[13,-200]] gives two pairs. A null text throws.
    /// </summary>
    private static int[][] ReadPairs(string? json) => JsonSerializer.Deserialize<int[][]>(json!)!;

    /// <summary>
    /// The type supplies both the file name and the class to fill, so callers can cast the result
    /// to the type they passed.
    /// </summary>
    private static IConfigTable Load(FolderConfigFiles files, Type table)
    {
        var tableBytes = files.Load(ConfigPath.GetFilePath(table.Name))!;
        return (IConfigTable)ProtobufHelper.FromBytes(table, tableBytes, 0, tableBytes.Length)!;
    }
}
