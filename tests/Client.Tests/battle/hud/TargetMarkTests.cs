using System.Numerics;
using FleetEngine;
using static FleetClient.Tests.Battles.BattleTouchRig;

namespace FleetClient.Tests.Battles;

/// <summary>Marks of target ships, above them and at the screen's edge.</summary>
public sealed class TargetMarkTests : IDisposable
{
    private const int BlackCrown = 2114;
    private const int Warden = 2110;

    private readonly BattleTouchRig touchRig = new(missionId: 10009);
    private readonly Canvas canvas = new SceneObject("UIRoot").AddComponent<Canvas>();

    public void Dispose() => touchRig.Dispose();

    [Fact]
    public void MissionTargetIsMarkedWhenItsWardensAreDestroyed()
    {
        var arrowPanel = new PositionIndicatorPanel(InstantiateTemplate("PositionIndicator"));
        var headPanel = new HeadMsgPanel(InstantiateTemplate("HeadMsg"));
        arrowPanel.Update();
        headPanel.Update();
        var wardens = Enemies.FindAll(static ship => ship.SpaceshipRData.m_spaceShipId == Warden);
        AssertMarked(wardens);
        wardens[0].BeDestroyed();
        AssertMarked(wardens[1..]);
        wardens[1..].ForEach(static ship => ship.BeDestroyed());
        AssertMarked(Enemies.FindAll(static ship => ship.SpaceshipRData.m_spaceShipId == BlackCrown));
        arrowPanel.Destroy();
        headPanel.Destroy();
    }

    /// <summary>Otherwise a tap on the mark would send the ships to the edge of the screen.</summary>
    [Fact]
    public void MarkAtTheEdgeOfTheScreenTakesAttackOrders()
    {
        var arrowPanel = new PositionIndicatorPanel(InstantiateTemplate("PositionIndicator"));
        arrowPanel.Update();
        var warden = Enemies.Find(static ship => ship.SpaceshipRData.m_spaceShipId == Warden)!;
        SPSelectManager.Instance.SetOneSelectedSP(Own[0].EntityId);
        canvas.Transform.FindRecursive($"PII_OEI({warden.EntityId})")!.FindRecursive("ImgTarget")!
            .GetComponent<ButtonCus>()!.Click();
        touchRig.Run(0.1f);
        Assert.Equal(warden, Own[0].GetTargetSP());
        arrowPanel.Destroy();
    }

    /// <summary>Otherwise a tap on the mark would hit the ship or the battlefield behind it.</summary>
    [Fact]
    public void MarkAboveAShipTakesAttackOrders()
    {
        ReadScreenSize();
        var warden = Enemies.Find(static ship => ship.SpaceshipRData.m_spaceShipId == Warden)!;
        BattleCameraManager.Instance.SetFocusPoint(warden.Position);
        SPSelectManager.Instance.SetOneSelectedSP(Own[0].EntityId);
        touchRig.Run(1.5f);
        Assert.True(BattleSceneOperUtil.GetRayPointByTerrain(GetMarkPosition(warden), out var behindMark));
        Own[1].SetPosOriginal(behindMark);
        touchRig.Run(0.1f);
        touchRig.Tap(GetMarkPosition(warden));
        touchRig.Run(0.1f);
        Assert.Equal(warden, Own[0].GetTargetSP());

        // The mark may have moved since the player saw it.
        var lastMarkPosition = GetMarkPosition(warden);
        Own[1].SetPosOriginal(Own[0].Position);
        Enemies.ForEach(static ship => ship.SetPosOriginal(ship.Position + new Vector3(0, 0, 300)));
        Own[0].SetTargetSP(Enemies.Find(ship => ship != warden), isForce: true);
        touchRig.Run(0.1f);
        touchRig.Tap(lastMarkPosition);
        touchRig.Run(0.1f);
        Assert.Equal(warden, Own[0].GetTargetSP());
    }

    /// <summary>Nobody could attack the enemy, so a tap on the mark would do nothing.</summary>
    [Theory]
    [InlineData(0f)]
    [InlineData(20f)] // a finger seldom hits a small ship exactly
    public void MarkDoesNotCoverOwnShipsWhileNoneIsSelected(float distance)
    {
        ReadScreenSize();
        var warden = Enemies.Find(static ship => ship.SpaceshipRData.m_spaceShipId == Warden)!;
        BattleCameraManager.Instance.SetFocusPoint(warden.Position);
        touchRig.Run(1.5f);
        Assert.True(BattleSceneOperUtil.GetRayPointByTerrain(GetMarkPosition(warden), out var behindMark));
        Own[1].SetPosOriginal(behindMark);
        touchRig.Run(0.1f);
        touchRig.Tap(GetMarkPosition(warden) + new Vector2(0f, distance));
        Assert.Equal(Own[1], SPSelectManager.Instance.GetSingleSelectedSP());
    }

    /// <summary>Otherwise other ships hide it in a crowd, and a tap on it selects one of them.</summary>
    [Fact]
    public void MarkedShipIsInFrontOfOthers()
    {
        var headPanel = new HeadMsgPanel(InstantiateTemplate("HeadMsg"));
        headPanel.Update();
        var (selectedShip, nearerShip) = (Own[0], Own[1]);
        var warden = Enemies.FindLast(static ship => ship.SpaceshipRData.m_spaceShipId == Warden)!;
        SPSelectManager.Instance.SetOneSelectedSP(selectedShip.EntityId);
        BattleCameraManager.Instance.SetFocusPoint(warden.Position);
        touchRig.Run(1.5f);
        nearerShip.SetPosOriginal(warden.Position - new Vector3(0, 0, 4));
        BattleSceneOperUtil.GetSceneElementByScreenPos(ToScreen(nearerShip.Position), out _, out var touchedShip);
        Assert.Equal(warden, touchedShip);

        // Asteroids come first, otherwise one between two ships would be visible through the nearer one.
        Assert.InRange(GetQueue(warden), RenderQueue.Geometry + 1, GetQueue(nearerShip) - 1);

        var heads = new[] { nearerShip, selectedShip, warden }
            .Select(ship => canvas.Transform.FindRecursive($"HMI_OEI({ship.EntityId})")!.SiblingIndex).ToArray();
        Assert.Equal(heads.Order(), heads);
        headPanel.Destroy();

        // In a film, a distant ship in front of a near one looks wrong.
        BattleCameraManager.Instance.ChangeBattleOverState(nearerShip, null);
        Assert.False(warden.IsInFront);

        static int GetQueue(Spaceship ship) => ship.RootGO!.GetComponentsInChildren<MeshRenderer>()[0].Material!.Queue;
    }

    private static Vector2 GetMarkPosition(Spaceship ship) =>
        ScreenManager.Instance.ToPixels(BattleMathf.GetMarkPosition(BattleMathf.GetLabelPosition(ship)));

    /// <summary>The battle started without its panels, so the screen size must be read again.</summary>
    private void ReadScreenSize()
    {
        touchRig.Run(0.1f);
        SceneFitManager.Instance.Init();
        ScreenManager.Instance.Destroy();
        ScreenManager.Instance.Init();
    }

    private void AssertMarked(List<Spaceship> ships)
    {
        Assert.NotEmpty(ships);
        foreach (var itemName in new[] { "HMI_OEI", "PII_OEI" })
        {
            Assert.Equal(ships, Own.Concat(Enemies).Where(ship => canvas.Transform
                .FindRecursive($"{itemName}({ship.EntityId})")!.FindRecursive("ImgTarget")!.Owner.Active));
        }
    }

    private Transform InstantiateTemplate(string templateName) => BattleResManager.Instance.GetResGOInstanceByRNF(
        $"Assets/Res/Prefab/UI/Battle/{templateName}.prefab", canvas.Transform)!.Transform;
}
