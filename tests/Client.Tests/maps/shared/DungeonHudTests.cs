/*
 * Places fleets, planets and a fortress in one open dungeon and checks the labels, arrows and
 * messages that the HUD shows for them. OpenMap starts the dungeon once, while xUnit creates a new
 * test object for each case and calls its Dispose afterwards. Add hands a fleet to DFleetManager
 * and waits for its label, which is found by a name such as "HeadMsgItemUIRef 9001". Later changes
 * are made to the same data object and announced with a refresh or an event. Camera position and
 * removed planets carry over to later tests, so tests that depend on them set or check them first.
 */
using System.Numerics;
using FleetClient.Tests.Lobby;
using FleetEngine;
using Orv.Config;
using PB;

namespace FleetClient.Tests.Maps;

/// <summary>
/// HUD of fleets and elements on a dungeon map, from its templates. All tests share one map and remove their fleets afterwards.
/// </summary>
public sealed class DungeonHudTests(DungeonHudTests.OpenMap map) : IClassFixture<DungeonHudTests.OpenMap>, IDisposable
{
    private const int Rubble = 13001;
    private const int Boss = 11204;
    private const int IronOre = 4010001;

    private readonly LobbyRig lobby = map.Lobby;

    /// <summary>
    /// The cast drops the fraction, so this can be up to a second behind the server's time.
    /// </summary>
    private static int ServerSeconds => (int)HeartBeatManager.Instance.ServerTpSec;

    public void Dispose()
    {
        DungeonRDataManager.Instance.m_dungeonBossFleetElementDict.Remove(9001);
        // Covers ids 9001 to 9006, whether or not the test has added them. A test that needs more
        // fleets must extend the range.
        Enumerable.Range(9001, 6).ToList().ForEach(DFleetManager.Instance.RemoveDFleet);
        // One test closes the panel. It has to be open again before the next test waits for
        // labels, and opening is asynchronous.
        if (DungeonHUDPanel.Instance is null)
        {
            UIManagerCS.Instance.OpenCS(PanelIdEnum.DungeonHUD, isAsync: true);
            lobby.WaitUntil(static () => DungeonHUDPanel.Instance is not null);
        }

        // Labels disappear when the HUD next updates, not in the call that removes the fleet.
        lobby.Run(0.1f);
    }

    [Fact]
    public void FleetHudShowsOwnerCargoAndState()
    {
        // The fleet belongs to the player whose view is shown, and it has five cargo places.
        var playerFleet = CreateFleet(9001);
        (playerFleet.roleId, playerFleet.roleName, playerFleet.maxVolume) =
            (DungeonRDataManager.Instance.m_mainViewRoleId, "Vega", 5);
        // Four resources for five places: 1 to 3 are loaded and 4 is still waiting in the queue.
        playerFleet.resources.AddRange(Enumerable.Range(1, 4).Select(static id => new DungeonResource
        {
            entityId = id, itemId = IronOre, status = id == 4 ? ResourceStatus.QUEUE : ResourceStatus.UPLOADED,
        }));
        var fleetLabel = Add(playerFleet);
        var images = Enumerable.Range(0, 10).Select(i => Get<ImageCus>(fleetLabel, $"ImgRes{i}")).ToArray();
        Assert.Equal("Vega", Get<TextCus>(fleetLabel, "TextName").text);
        Assert.Equal(Color.Hex("#4FC8FF"), Get<TextCus>(fleetLabel, "TextName").Color);
        // Of the ten images, as many are enabled as the fleet has places. The first three are
        // coloured, while the queued resource and the empty place are grey.
        Assert.Equal(5, images.Count(static image => image.Enabled));
        Assert.Equal([false, false, false, true, true], images.Take(5).Select(static image => image.IsGrey));
        Assert.False(Get<TextCus>(fleetLabel, "TextInfo").Enabled);

        // Resources with a loading time of 0 are loaded at once.
        (playerFleet.status, playerFleet.resources[3].itemId) = (FleetStatus.UP_RES, 1);
        (playerFleet.resources[3].status, playerFleet.resources[3].startTime) = (ResourceStatus.UPLOADING, ServerSeconds + 5);
        DFleetManager.Instance.RefreshDungeonFleet(playerFleet, MapUpdateType.UP_RES_UPDATE);
        // The start time is 5 s ahead, yet the bar is already full because the item needs no
        // loading time.
        Assert.Equal((1f, true, 3), (
            Get<ImageCus>(fleetLabel, "ImgLoad").FillAmount, Get<ImageCus>(fleetLabel, "ImgLoad").Owner.ActiveInHierarchy,
            Get<ImageCus>(fleetLabel, "IconInfo").CurSwapSpriteIndex));

        playerFleet.status = FleetStatus.MOVE;
        playerFleet.moveTask =
            new DungeonMoveTask { beginTime = ServerSeconds, endTime = ServerSeconds + 90, toPos = new DungeonPos { x = 900 } };
        DFleetManager.Instance.RefreshDungeonFleet(playerFleet, MapUpdateType.MOVE_BEGIN);
        // The flight takes 90 s, so the countdown starts at about 01:30. The prefix matches 01:29
        // down to 01:20, which leaves room for the time the label needs to appear.
        lobby.WaitUntil(() => Get<TextCus>(fleetLabel, "TextInfo").text.StartsWith("01:2"));

        DFleetManager.Instance.RemoveDFleet(9001);
        lobby.Run(0.1f);
        Assert.Null(SceneObject.Find(fleetLabel.Name));
    }

    /// <summary>Otherwise the player's fleet would fly to the position behind the label.</summary>
    [Fact]
    public void TapOnALabelSelectsItsFleet()
    {
        IMapCamera.Current.InitFocusPoint(default); // other tests move the camera
        var fleetLabel = UiRect.Of(Add(CreateFleet(9001)));
        // The label's centre is converted to screen pixels with the camera of its canvas, because
        // touches are given in pixels.
        lobby.Touch(fleetLabel.ToScreen(fleetLabel.Rect.Center, fleetLabel.Owner.GetComponentInParent<Canvas>()?.Camera));
        lobby.LiftFinger();
        Assert.Equal(9001, DungeonManager.Instance.GetSelectedEntity()?.m_entityId);
    }

    /// <summary>Far from the camera, planets don't reach as far down as the goods on their labels.</summary>
    [Fact]
    public void TapOnThePlanetsGoodsSelectsThePlanet()
    {
        lobby.Run(1f); // creates the labels
        // Takes only elements that have both a label and a planet object. The array fixes the
        // selection before the loop starts moving the camera.
        var planets = DungeonRDataManager.Instance.GetDungeonMapElements().Select(static element => element.entityId)
            .Where(static id => Find($"ElementHudBottomItem {id}") && DEntityManager.Instance.Get(id) is DungeonPlanet).ToArray();
        // Without planets the loop would check nothing and the test would still pass.
        Assert.True(planets.Length > 1);
        foreach (var planet in planets)
        {
            // Aiming 600 units in front of the planet moves it away from the camera, where its
            // goods icon lies outside its own shape.
            IMapCamera.Current.InitFocusPoint(DEntityManager.Instance.Get(planet)!.Position - new Vector3(0f, 0f, 600f));
            lobby.Run(0.1f);
            var resourceIcon = Get<UiRect>(SceneObject.Find($"ElementHudBottomItem {planet}")!, "ImgRes");
            lobby.Touch(
                resourceIcon.ToScreen(resourceIcon.Rect.Center, resourceIcon.Owner.GetComponentInParent<Canvas>()?.Camera));
            lobby.LiftFinger();
            Assert.Equal(planet, DungeonManager.Instance.GetSelectedEntity()?.m_entityId);
        }
    }

    /// <summary>A boss has one health bar per 5000 hit points.</summary>
    [Theory]
    [InlineData(12500, 0.5f, 2)]
    [InlineData(10000, 0f, 2)]
    [InlineData(5000, 1f, 0)]
    [InlineData(4500, 0.9f, 0)]
    public void BossHasSeveralHealthBars(int hp, float frontFill, int barsBehind)
    {
        // 12500 hit points are two full bars behind and a front bar with 2500 of 5000, which is
        // 0.5. At 10000 the front bar is empty with two behind it, but at 5000 the last bar counts
        // as full with none behind.
        var bossFleet = CreateFleet(9001, hp);
        (bossFleet.fleetType, bossFleet.npcDefineId) = (FleetType.NPC, Boss);
        var fleetLabel = Add(bossFleet);
        Assert.Equal(frontFill, Get<ImageCus>(fleetLabel, "ImgHPFront").FillAmount, 0.001f);
        Assert.Equal(barsBehind > 0, Get<ImageCus>(fleetLabel, "ImgHPBack").Enabled);
        // An inactive counter is read as null, so the case without bars behind also checks that
        // the text is hidden.
        Assert.Equal(
            barsBehind > 0 ? $"x{barsBehind}" : null,
            Get<TextCus>(fleetLabel, "TextHPCount") is { Owner.Active: true } text ? text.text : null);

        bossFleet.ships[0].hp = 2000;
        DFleetManager.Instance.RefreshDungeonFleet(bossFleet, MapUpdateType.FIGHT_SHOW_END);
        lobby.Run(5.2f);
        // 2000 of 5000 is 0.4. The 5.2 s let the change of the bar finish, and the ship's maximum
        // of 30000 plays no part.
        Assert.Equal(0.4f, Get<ImageCus>(fleetLabel, "ImgHPFront").FillAmount, 0.001f);
        Assert.False(Get<TextCus>(fleetLabel, "TextHPCount").Owner.Active);
    }

    /// <summary>Closing the panel during the animation must not leave the destroyed boss on the map.</summary>
    [Fact]
    public void BeatenBossExplodesWhenTheHudIsClosed()
    {
        // Registers the fleet as a dungeon boss. Dispose removes the entry, since the dictionary
        // outlives the test.
        DungeonRDataManager.Instance.m_dungeonBossFleetElementDict[9001] = 1;
        var bossFleet = CreateFleet(9001);
        (bossFleet.fleetType, bossFleet.npcDefineId) = (FleetType.NPC, Boss);
        Add(bossFleet);
        bossFleet.ships[0].hp = 0;
        DFleetManager.Instance.RefreshDungeonFleet(bossFleet, MapUpdateType.UPDATE_REPRISAL_BOSS);
        DFleetManager.Instance.AddWaitExplosionFleetId(9001);
        lobby.Run(4f);
        // Proves that the animation is still running after 4 s. Otherwise the fleet might be gone
        // before the panel is closed, and the test would show nothing.
        Assert.NotNull(DFleetManager.Instance.GetDFleet(9001));
        UIManagerCS.Instance.Close((int)PanelIdEnum.DungeonHUD);
        lobby.WaitUntil(static () => DFleetManager.Instance.GetDFleet(9001) is null);
    }

    [Fact]
    public void ElementLabelsShowNamesAndResources()
    {
        var gate = DungeonRDataManager.Instance.m_birthEntityId;
        var planet = DungeonRDataManager.Instance.GetDungeonMapElements()
            .First(static element => element.resources.Exists(static resource => resource.itemId == IronOre));
        // Labels are created over time, so both must exist before they are read.
        lobby.WaitUntil(() => Find($"ElementHudTopItem {gate}") && Find($"ElementHudTopItem {planet.entityId}"));
        Assert.Equal("我的星门", Get<TextCus>(SceneObject.Find($"ElementHudBottomItem {gate}")!, "TxtName").text);
        // Keeps the object itself, because selecting another element only deactivates it.
        var gateTips = Get<UiRect>(SceneObject.Find($"ElementHudTopItem {gate}")!, "RootTips").Owner;
        InnerMap.Select(gate);
        Assert.True(gateTips.Active);
        InnerMap.Select(planet.entityId);
        Assert.False(gateTips.Active);

        var label = SceneObject.Find($"ElementHudBottomItem {planet.entityId}")!;
        // Taken before the list is changed, as the expected numbers below all refer to the initial
        // count.
        var resourceCount = planet.resources.Count;
        Assert.Equal($"x{resourceCount}", Get<TextCus>(label, "TxtResNum").text);
        // A queued resource is no longer counted. The label learns of it through the event, not
        // from the changed data alone.
        planet.resources[0].status = ResourceStatus.QUEUE;
        MapEvents.ElementUpdated.Raise(planet.entityId);
        Assert.Equal($"x{resourceCount - 1}", Get<TextCus>(label, "TxtResNum").text);
        // The queued resource is one of the two removed, so it is not subtracted twice. With five
        // at the start, the label shows x5, x4 and then x3.
        planet.resources.RemoveRange(0, 2); // after a reconnect, the whole map comes without single updates
        DungeonManager.Instance.Resync();
        Assert.Equal($"x{resourceCount - 2}", Get<TextCus>(label, "TxtResNum").text);

        // The planet stays removed for the tests that follow.
        DungeonRDataManager.Instance.RemoveMapElement(planet.entityId);
        lobby.Run(0.1f);
        Assert.False(Find($"ElementHudBottomItem {planet.entityId}") || Find($"ElementHudTopItem {planet.entityId}"));
    }

    [Fact]
    public void ArrowPointsToRareResourcesWhileAvailable()
    {
        // The pattern needs at least two entries, the second of them 4 or more. The first entry is
        // the item id that the new planet gets as its resource.
        var planetRow = DungeonElementCategory.Instance!.GetAll().Values.First(static row => row.goodsTips is [_, >= 4, ..]);
        var planetData = new DungeonMapElement
        {
            entityId = 9101, defineId = planetRow.elementId, type = MapEntityType.RESOURCE, pos = new DungeonPos { x = 5000 },
            resources = { new DungeonResource { itemId = planetRow.goodsTips![0], status = ResourceStatus.UN_UPLOAD } },
        };
        DungeonPlanetManager.Instance.AddDP(planetData);
        lobby.WaitUntil(static () => Find("ElementDirIcon 9101"));
        lobby.Run(0.1f);
        var arrow = SceneObject.Find("ElementDirIcon 9101")!;
        // At x = 5000 the planet is far to the right, so the arrow must be at the right edge of
        // the screen.
        Assert.InRange(UiRect.Of(arrow).AnchoredPosition.X, 1900f, DScreenManager.Instance.RealWidth);
        Get<ButtonCus>(arrow, "Click").Click();
        Assert.Equal(9101, DungeonManager.Instance.GetSelectedEntity()?.m_entityId);
        // Once its only resource is queued there is nothing left to point to. The arrow is hidden,
        // not destroyed, so the reference stays usable.
        planetData.resources[0].status = ResourceStatus.QUEUE;
        MapEvents.ElementUpdated.Raise(9101);
        Assert.False(arrow.Active);
    }

    [Fact]
    public void FightResultIsShownAtBothFleets()
    {
        Add(CreateFleet(9001));
        Add(CreateFleet(9002));
        var fight = new FightShowInfo { fleetEngtityId1 = 9001, fleetEngtityId2 = 9002, winEntityId = 9002 };
        MapEvents.FightEnded.Raise(fight);
        // The messages follow the order of the fleets in the fight: 9001 has lost and 9002 has
        // won.
        Assert.Equal(["败方", "胜方"], GetMessages());
        // The messages exist at once, but their positions are checked only after the HUD has
        // updated.
        lobby.Run(0.1f);
        var messages = SceneObject.Find("BattleEndHintTran")!.Transform;
        var (firstMessage, secondMessage) = (UiRect.Of(messages.GetChild(0).Owner), UiRect.Of(messages.GetChild(1).Owner));
        // as wide as a message
        Assert.Equal(200f, MathF.Abs(firstMessage.AnchoredPosition.X - secondMessage.AnchoredPosition.X), 1f);
        lobby.Run(3.2f);
        Assert.Empty(GetMessages());
        // The winner's id is still set, so the tie must take precedence over it.
        fight.isTied = true;
        MapEvents.FightEnded.Raise(fight);
        Assert.Equal(["平局", "平局"], GetMessages());

        static IEnumerable<string> GetMessages()
        {
            var transform = SceneObject.Find("BattleEndHintTran")!.Transform;
            // Reads the children now and stores the texts in an array, so later changes to the
            // scene don't affect the result.
            return Enumerable.Range(0, transform.ChildCount)
                .Select(i => Get<TextCus>(transform.GetChild(i).Owner, "TextInfo").text)
                .ToArray();
        }
    }

    [Fact]
    public void FleetHudElementsDoNotOverlap()
    {
        IMapCamera.Current.InitFocusPoint(default);
        // All six fleets stand at the origin, so their labels would cover each other if they were
        // placed directly at the ships.
        var fleetLabels = Enumerable.Range(9001, 6).Select(id => UiRect.Of(Add(CreateFleet(id)))).ToArray();
        // Gives the labels time to move apart and come to rest.
        lobby.Run(2f);
        var size = fleetLabels[0].Size * fleetLabels[0].Transform.LocalScale.X; // scaled down with the distance
        // The anchored position is taken as the label's centre, so half the size is subtracted to
        // get the corner.
        var areas = fleetLabels.Select(fleetLabel => new Rect(fleetLabel.AnchoredPosition - size / 2f, size)).ToArray();
        // An area overlaps itself, so a count of 1 is correct and 2 means that another label is in
        // the way.
        Assert.DoesNotContain(areas, area => areas.Count(other => other.Overlaps(area)) > 1);
        // The labels must not solve the overlap by moving far away from the fleets.
        Assert.All(areas, area => Assert.True(Vector2.Distance(area.Center, areas[0].Center) < 600f));
    }

    /// <summary>The fleet is near the top of the screen. Directly above it, the label would be behind the hint.</summary>
    [Fact]
    public void FleetLabelStaysBelowTheHint()
    {
        IMapCamera.Current.InitFocusPoint(new Vector3(300f, 0f, -800f));
        var fleetLabel = UiRect.Of(Add(CreateFleet(9001)));
        lobby.Run(2f);
        var hintEdge = FindHintEdge();
        // Checks the label's upper edge, which is its centre plus half its scaled height. It must
        // be at most 10 units below the hint, so a label pushed down too far fails as well.
        Assert.InRange(
            fleetLabel.AnchoredPosition.Y + fleetLabel.Size.Y * fleetLabel.Transform.LocalScale.Y / 2f, hintEdge - 10f, hintEdge);
    }

    [Fact]
    public void FortressLabelShowsTheGarrisonUntilTheCapture()
    {
        // Outside the range that Dispose clears. The fortress is removed by the manager's Destroy
        // at the end of the test.
        const int Fortress = 9007;
        var fortressData = new PB.DungeonFortress { durability = 7500, fleets = { CreateFleet(9001) } };
        DungeonFornessManager.Instance.Init(new SceneObject("Fortresses").Transform);
        DungeonFornessManager.Instance.AddDF(new DungeonMapElement
        {
            entityId = Fortress, defineId = 11302, type = MapEntityType.FORTRESS, pos = new DungeonPos(), fortress = fortressData,
        });
        lobby.WaitUntil(static () => Find($"ElementHudTopItem {Fortress}"));
        var label = SceneObject.Find($"ElementHudTopItem {Fortress}")!;
        Assert.Equal((true, 0.25f), (Get<UiRect>(label, "RootHP").Owner.Active, Get<ImageCus>(label, "ImgHP").FillAmount));
        // The durability stays at 7500, so it is the logo of the occupying legion that hides the
        // health bar.
        fortressData.occupyLegionLogo = new PB.LegionLogo();
        MapEvents.ElementUpdated.Raise(Fortress);
        Assert.False(Get<UiRect>(label, "RootHP").Owner.Active);
        DungeonFornessManager.Instance.Destroy();
    }

    [Fact]
    public void PlanetLabelIsHiddenBehindTheHint()
    {
        var planet = DungeonRDataManager.Instance.GetDungeonMapElements()
            .First(static element => element.type == MapEntityType.RESOURCE
                && DEntityManager.Instance.Get(element.entityId) is not null).entityId; // other tests remove some
        lobby.WaitUntil(() => Find($"ElementHudTopItem {planet}"));
        var (label, hintEdge) = (UiRect.Of(SceneObject.Find($"ElementHudTopItem {planet}")!), FindHintEdge());
        var focus = DEntityManager.Instance.Get(planet)!.Position;
        IMapCamera.Current.InitFocusPoint(focus);
        lobby.Run(0.1f);
        // Hiding is done by setting the scale to zero, so any other scale means that the label is
        // visible here.
        Assert.NotEqual(default, label.Transform.LocalScale);
        lobby.WaitUntil(() =>
        {
            // Each check moves the camera another 20 units back, so the planet and its label rise
            // on the screen until the label passes the hint's edge. The position is still updated
            // while the label is hidden, otherwise the wait could not end reliably.
            IMapCamera.Current.InitFocusPoint(focus -= new Vector3(0f, 0f, 20f));
            return label.AnchoredPosition.Y > hintEdge;
        });
        Assert.Equal(default, label.Transform.LocalScale);
    }

    /// <summary>The positions are those of two fleets that have just been sent out.</summary>
    [Fact]
    public void LabelsOfNeighbouringFleetsAreNotSwapped()
    {
        IMapCamera.Current.InitFocusPoint(default);
        var (leftFleet, rightFleet) = (CreateFleet(9001), CreateFleet(9002));
        (leftFleet.pos, rightFleet.pos) = (new DungeonPos { x = -700 }, new DungeonPos { x = -645, y = 95 });
        var fleetLabels = new[] { leftFleet, rightFleet }.Select(fleet => UiRect.Of(Add(fleet))).ToArray();
        lobby.Run(2f);
        // The left fleet's label must stay on the left, although the ships are only 55 units apart
        // in x.
        Assert.True(fleetLabels[0].AnchoredPosition.X < fleetLabels[1].AnchoredPosition.X);
    }

    /// <summary>Otherwise it looks like the label of the other ship, which is above or beside the first one.</summary>
    [Theory]
    [InlineData(0f, 230f)]
    [InlineData(130f, 130f)]
    public void LabelIsNearestToItsOwnShip(float x, float y)
    {
        IMapCamera.Current.InitFocusPoint(default);
        var (firstFleet, secondFleet) = (CreateFleet(9001), CreateFleet(9002));
        secondFleet.pos = new DungeonPos { x = x, y = y };
        var labels = new[] { firstFleet, secondFleet }.Select(fleet => UiRect.Of(Add(fleet))).ToArray();
        lobby.Run(2f);
        // The expression 9002 - i gives the other fleet: label 0 compares 9001 with 9002, and
        // label 1 compares 9002 with 9001.
        Assert.All(labels, (label, i) => Assert.True(DistanceTo(label, 9001 + i) < DistanceTo(label, 9002 - i)));

        static float DistanceTo(UiRect label, int fleetId)
        {
            var offset =
                DMathfUtil.WorldToScreenPointOffset(DEntityManager.Instance.Get(fleetId)!.Position) - label.AnchoredPosition;
            // Distance from the ship to the label's nearest edge, or 0 if the ship is behind the
            // label. With an offset of (50, 80) and half a size of (60, 30), the clamped
            // difference is (0, 50) and the result 50.
            return Vector2.Max(Vector2.Abs(offset) - label.Size * label.Transform.LocalScale.X / 2f, default).Length();
        }
    }

    /// <summary>
    /// The id also serves as role id, and the ship gets id + 1000 to keep it apart from the fleets.
    /// Fleets start at the origin, so they coincide unless a test moves them.
    /// </summary>
    private static DungeonFleet CreateFleet(int id, int hp = 10000) => new()
    {
        entityId = id, roleId = id, fleetType = FleetType.ROLE, status = FleetStatus.IDLE,
        moveSpeed = 60f, pos = new DungeonPos(),
        ships =
        {
            new DungeonShip
            {
                entityId = id + 1000, defineId = SpaceshipCategory.Instance!.GetOne()!.spaceShipId, hp = hp, maxHp = 30000,
            },
        },
    };

    /// <summary>Lower edge of the hint below the title bar, in HUD units.</summary>
    private static float FindHintEdge()
    {
        var hint = LobbyRig.Find<UiRect>(PanelIdEnum.DungeonMain, "Hint");
        // Converts pixels to HUD units, so that the result can be compared with anchored
        // positions. Pixel 900 on a screen 1000 pixels high becomes 675 if the HUD is 750 units
        // high.
        return hint.ToScreen(hint.Rect.Min, UIManagerBase.Instance.UICamera).Y
            * DScreenManager.Instance.RealHeight / App.ScreenHeight;
    }

    private static bool Find(string name) => SceneObject.Find(name) is not null;

    /// <summary>
    /// Includes inactive children, because tests also check parts that are hidden. A wrong name
    /// fails here with a null reference.
    /// </summary>
    private static T Get<T>(SceneObject hudElement, string name) where T : class =>
        hudElement.Transform.FindRecursive(name, includeInactive: true)!.GetComponent<T>()!;

    /// <summary>Adds a fleet and waits for its HUD element.</summary>
    private SceneObject Add(DungeonFleet fleet)
    {
        DFleetManager.Instance.AddDFleet(fleet, isPlayDFEnterPerform: false);
        // The name depends on the NPC id, so a boss must have it set before it is added. Otherwise
        // the wait would look for the wrong label.
        var name = $"{(fleet.npcDefineId == Boss ? "BossHeadMsgItem" : "HeadMsgItemUIRef")} {fleet.entityId}";
        lobby.WaitUntil(() => Find(name));
        return SceneObject.Find(name)!;
    }

    /// <summary>An open dungeon without fleets.</summary>
    public sealed class OpenMap : IDisposable
    {
        /// <summary>
        /// The rig is created by the property initializer before this body runs, so the set-up can
        /// already use it.
        /// </summary>
        public OpenMap() => Rig.RunSetUp(this, () =>
        {
            LobbyRig.Run($"require('Model/Expedition').begin({Rubble})");
            // The script only starts the dungeon. Tests can add fleets once the HUD panel exists.
            Lobby.WaitUntil(static () => DungeonHUDPanel.Instance is not null);
        });

        internal LobbyRig Lobby { get; } = new();

        public void Dispose() => Lobby.Dispose();
    }
}
