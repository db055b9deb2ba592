/*
 * Checks how resource names become asset paths, how a failed version load is retried, and how
 * effect loading treats invalid and valid arguments. The tests work on shared instances such as
 * Player.Instance and ResManager.Instance, while the fixture supplies assets, runs frames and
 * checks logged errors. Settings changed on a shared instance outlast a test unless it puts them
 * back.
 */
using FleetEngine;

namespace FleetClient.Tests;

public sealed class AssetPathTests : IDisposable
{
    private readonly ClientServicesFixture shell = new();

    public void Dispose() => shell.Dispose();

    [Theory]
    [InlineData(ResPathTypeEnum.None, "X", "")]
    [InlineData(ResPathTypeEnum.TextEffect, "7", "Assets/Res/Anim/UI/TextEffect7.asset")]
    [InlineData(ResPathTypeEnum.DemolitionSpaceship, "X", "Assets/Res/Prefab/Battle/Demolition/SpaceShip/X.prefab")]
    [InlineData(ResPathTypeEnum.DungeonScene, "X", "Assets/Res/Scene/Dungeon/X.scene")]
    [InlineData(ResPathTypeEnum.Voice, "X", "Assets/Res/Audio/Voice/EN/X.wav")]
    [InlineData(ResPathTypeEnum.BattleSkill, "X", "Assets/Res/Prefab/Battle/Skill/X_Low.prefab")]
    [InlineData(ResPathTypeEnum.BattleSkill, "Y", "Assets/Res/Prefab/Battle/Skill/Y_High.prefab")]
    public void ResourceTypesMapToAssetPaths(ResPathTypeEnum pathType, string name, string expectedPath)
    {
        // Quality is set to low below. X has a low variant and gets it; Y has none and resolves to
        // its high variant, although a plain Y.prefab exists too.
        shell.AddAssets(
            ("Assets/Res/Prefab/Battle/Skill/X_Low.prefab", []),
            ("Assets/Res/Prefab/Battle/Skill/Y.prefab", []),
            ("Assets/Res/Prefab/Battle/Skill/Y_High.prefab", []));
        Player.Instance.Init();
        Player.Instance.QualityLevel = EQualityLevel.Low;
        Player.Instance.ChangeSetting(ESettingType.Voice, "2");
        Player.Instance.GetVoiceLanguageType(isRefresh: true);
        Assert.Equal(expectedPath, ResHelper.GetResPath(pathType, name));

        // Player.Instance is shared, so the voice language goes back from English for tests that
        // run later.
        Player.Instance.ChangeSetting(ESettingType.Voice, "1");
        Player.Instance.GetVoiceLanguageType(isRefresh: true);
    }

    [Fact]
    public void FailedVersionLoadIsLoggedAndRetried()
    {
        PlayerPrefsUtil.SetString("ResUrl", "http://127.0.0.1:9/");
        for (var attempt = 1; attempt <= 2; attempt++)
        {
            // The second call comes while the first load is pending and must not add a failure:
            // one line is expected after the first round, two after the second. The next round can
            // load again because IsInit stays false.
            ResManager.Instance.Init();
            ResManager.Instance.Init();
            Assert.True(SpinWait.SpinUntil(
                () =>
                {
                    shell.RunFrames(1, 0.001);
                    return shell.CountLines("Res Init Versions fail") == attempt;
                },
                TimeSpan.FromSeconds(30)));
            shell.ExpectError($", http://127.0.0.1:9/ResServer{XmlSetting.Instance.sid}/");
            Assert.False(ResManager.Instance.IsInit);
        }
    }

    [Fact]
    public void EffectLoadNeedsNameAndType()
    {
        Assert.Null(EffectLoadManger.Instance.LoadAsset("", ResPathTypeEnum.BattleMisc));
        Assert.Null(EffectLoadManger.Instance.LoadAsset("X", ResPathTypeEnum.None));
        // With an invalid name the callback must not run; the error in the log is the only result.
        EffectLoadManger.Instance.LoadAssetAsync(null, ResPathTypeEnum.BattleMisc, _ => Assert.Fail("It was loaded."));
        shell.ExpectError("同步加载 传入非法特效资源 name = null");
        shell.ExpectError("同步加载 传入非法特效资源路径类型 resPathType = None");
        shell.ExpectError("异步加载 传入非法特效资源name = null");

        shell.AddAssets(("Assets/Res/Prefab/Battle/Misc/X.prefab", ClientServicesFixture.Text("{}")));
        vorpack.Asset? loadedAsset = null;
        EffectLoadManger.Instance.LoadAssetAsync("X", ResPathTypeEnum.BattleMisc, handle => loadedAsset = handle);
        shell.WaitUntil(() => loadedAsset is not null);
        Assert.Equal("X", Assert.IsType<SceneObject>(loadedAsset!.asset).Name);
    }
}
