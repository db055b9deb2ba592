using FleetEngine;

namespace FleetClient.Tests;

public sealed class AssetPathTests : IDisposable
{
    private readonly ShellFixture shell = new();

    public void Dispose() => shell.Dispose();

    [Theory]
    [InlineData(ResPathTypeEnum.None, "X", "")]
    [InlineData(ResPathTypeEnum.TextEffect, "7", "Assets/Res/Anim/UI/TextEffect7.asset")]
    [InlineData(ResPathTypeEnum.DemolitionSpaceship, "X", "Assets/Res/Prefab/Battle/Demolition/SpaceShip/X.prefab")]
    [InlineData(ResPathTypeEnum.DungeonScene, "X", "Assets/Res/Scene/Dungeon/X.scene")]
    [InlineData(ResPathTypeEnum.Voice, "X", "Assets/Res/Audio/Voice/EN/X.wav")]
    [InlineData(ResPathTypeEnum.BattleSkill, "X", "Assets/Res/Prefab/Battle/Skill/X_Low.prefab")]
    [InlineData(ResPathTypeEnum.BattleSkill, "Y", "Assets/Res/Prefab/Battle/Skill/Y_High.prefab")]
    public void ResourceTypesMapToAssetPaths(ResPathTypeEnum kind, string name, string path)
    {
        shell.AddAssets(
            ("Assets/Res/Prefab/Battle/Skill/X_Low.prefab", []),
            ("Assets/Res/Prefab/Battle/Skill/Y.prefab", []),
            ("Assets/Res/Prefab/Battle/Skill/Y_High.prefab", []));
        Player.Instance.Init();
        Player.Instance.QualityLevel = EQualityLevel.Low;
        Player.Instance.ChangeSetting(ESettingType.Voice, "2");
        Player.Instance.GetVoiceLanguageType(isRefresh: true);
        Assert.Equal(path, ResHelper.GetResPath(kind, name));

        Player.Instance.ChangeSetting(ESettingType.Voice, "1");
        Player.Instance.GetVoiceLanguageType(isRefresh: true);
    }

    [Fact]
    public void FailedVersionLoadIsLoggedAndRetried()
    {
        PlayerPrefsUtil.SetString("ResUrl", "http://127.0.0.1:9/");
        for (var tries = 1; tries <= 2; tries++)
        {
            ResManager.Instance.Init();
            ResManager.Instance.Init();
            Assert.True(SpinWait.SpinUntil(
                () =>
                {
                    shell.RunFrames(1, 0.001);
                    return shell.CountLines("Res Init Versions fail") == tries;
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
        EffectLoadManger.Instance.LoadAssetAsync(null, ResPathTypeEnum.BattleMisc, _ => Assert.Fail("It was loaded."));
        shell.ExpectError("同步加载 传入非法特效资源 name = null");
        shell.ExpectError("同步加载 传入非法特效资源路径类型 resPathType = None");
        shell.ExpectError("异步加载 传入非法特效资源name = null");

        shell.AddAssets(("Assets/Res/Prefab/Battle/Misc/X.prefab", ShellFixture.Text("{}")));
        vorpack.Asset? told = null;
        EffectLoadManger.Instance.LoadAssetAsync("X", ResPathTypeEnum.BattleMisc, handle => told = handle);
        shell.Until(() => told is not null);
        Assert.Equal("X", Assert.IsType<SceneObject>(told!.asset).Name);
    }
}
