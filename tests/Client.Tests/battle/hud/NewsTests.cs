/*
 * Tests the parts of the battle display that react to events and time. A test opens a panel from
 * its template and stores the panel's Update and Destroy in two delegates, which Run and Dispose
 * then call without knowing the panel's type. Events are raised directly, and the results are read
 * as the texts visible under the canvas. Tests that need no panel leave the delegates empty.
 */
using System.Numerics;
using FleetEngine;
using PB;
using static FleetClient.Tests.Battles.FieldFingers;

namespace FleetClient.Tests.Battles;

/// <summary>
/// Parts of the battle panel that update without input: damage numbers, messages, the enemy flagship's health and the retreat
/// button.
/// </summary>
public sealed class NewsTests : IDisposable
{
    private const int Target = 99_990;

    private readonly FieldFingers fingers = new();
    private readonly Canvas canvas = UiKit.Canvas("HUD");
    /// <summary>
    /// Empty actions instead of null let Run and Dispose work in tests that never open a panel.
    /// </summary>
    private Action update = static () => { };
    private Action destroy = static () => { };

    public void Dispose()
    {
        // The panel goes first, while the battle it belongs to still exists.
        destroy();
        fingers.Dispose();
    }

    [Fact]
    public void DamageNumbersAddUpForSuccessiveHits()
    {
        OpenNumbers();
        Hurt(10);
        // The second hit comes 0.9 seconds after the first and is added to it: 10 + 5 = 15. The
        // third comes 1.1 seconds after the second and starts a number of its own.
        Run(0.9f);
        Hurt(5);
        Assert.Equal(["15"], Numbers());
        Run(1.1f);
        Hurt(7);
        Assert.Equal(["15", "7"], Numbers());
        Run(4f);
        Assert.Empty(Numbers());
    }

    /// <summary>Shows one number for each damaged part, and only for hull damage.</summary>
    [Fact]
    public void CriticalHitsHaveTheirOwnNumbers()
    {
        OpenNumbers();
        var hit = new HitTargetResult
        {
            targetId = Target, collisionType = CollisionType.CT_ShipPart, damageMsgType = DamageMsgType.DMT_Critical,
            hitItem = { New(2101, 3), New(2101, 4), New(2101, 0), New(2106, 9) },
        };
        BattleEvents.Hit.Raise(hit);
        Assert.Equal(["3", "4"], Numbers());

        (hit.damageMsgType, hit.hitItem) = (DamageMsgType.DMT_StateText, [New(0, (int)DamageMsgStateTextEnum.Immune)]);
        // For state texts the damage field holds the number of the text. Raising the same hit
        // twice must still show it once; the check counts this text alone, so the older numbers
        // may remain.
        BattleEvents.Hit.Raise(hit);
        BattleEvents.Hit.Raise(hit);
        Assert.Single(Numbers(), LanguageManager.Instance.GetText(TextIdDefine.Id_StateTextDMI_Text_1));

        static SkillHitItem New(int id, int damage) => new() { id = id, damage = damage };
    }

    [Fact]
    public void BattleMessagesAppearOneAfterAnother()
    {
        var root = Open("BattleNotes");
        var panel = new BattleNotesPanel(UiRect.Of(root));
        (update, destroy) = (panel.Update, panel.Destroy);
        foreach (var text in new[] { "a", "b", "c", "d" })
        {
            BattleEvents.NoteAdded.Raise(BattleNoteTypeEnum.Defeat, text);
        }

        Assert.Equal(["a"], Shown(root, "BattleMsgText"));
        // One message waits for the other: "b" joins after 0.7 seconds, and by 1.9 seconds "a" has
        // gone while "c" and "d" have come. Sorting makes that check independent of the order in
        // the hierarchy.
        Run(0.7f);
        Assert.Equal(["a", "b"], Shown(root, "BattleMsgText"));
        Run(1.2f);
        Assert.Equal(["b", "c", "d"], Shown(root, "BattleMsgText").Order());
        Run(5f);
        // All earlier messages have gone by now. This type takes its wording from the language
        // table, not from the text passed in.
        BattleEvents.NoteAdded.Raise(BattleNoteTypeEnum.NewEnemy, "");
        Assert.Equal(
            [LanguageManager.Instance.GetText(TextIdDefine.Id_NewEnemyNotes_Text_0)], Shown(root, "BattleMsgText"));
    }

    [Fact]
    public void KillByBuffCountsForItsAttacker()
    {
        int Kills() => Fights.StatisticsManager.Instance.GetStatisticsInfoBySPEI(Own[0].EntityId)!.m_killNum;

        // Comparing with the count before keeps the test independent of where the statistics
        // start. The isDead flag, not the small damage, makes this a kill.
        var before = Kills();
        ProcessorManager.Instance.S2CBuffDamage(new S2CBuffDamage
        {
            buffDamage =
            {
                new BuffDamage
                {
                    attackerId = Own[0].EntityId,
                    targetId = Enemies[0].EntityId,
                    attrId = (int)AttributeTypeEnum.SP_StructureHp,
                    damage = 5,
                    isDead = true,
                },
            },
        });
        Assert.Equal(before + 1, Kills());
    }

    [Fact]
    public void LateEnemyFlagshipShowsItsHealthAtOnce()
    {
        // Cleared before the panel opens, so that it finds no flagship at first.
        Enemies.ForEach(static ship => ship.SpaceshipRData.m_fightShip.isBoos = false);
        var root = OpenMisc();
        Assert.Empty(Shown(root, "TxtName"));
        var boss = Enemies[0];
        // Set before the event is raised, because the panel has to recognise the flagship at that
        // moment. The name is expected without any run in between.
        boss.SpaceshipRData.m_fightShip.isBoos = true;
        BattleEvents.ShipAdded.Raise(boss.EntityId);
        Assert.Equal([boss.SpaceshipRData.m_shipName], Shown(root, "TxtName"));

        // Zero health alone keeps the display and shows "0/"; it disappears only after the change
        // to the dead state below.
        boss.SetCurHp(SPHpTypeEnum.StructureHp, 0, isForce: true);
        Run(0.6f);
        Assert.StartsWith("0/", Assert.Single(Shown(root, "TxtHp")));

        boss.ChangeState(SpaceshipStateIdEnum.Dead, false);
        Run(0.6f);
        Assert.Empty(Shown(root, "TxtName"));
    }

    /// <summary>When states follow each other at once, the event is raised for each, always with the final state.</summary>
    [Fact]
    public void MissionBannerIsShownOnce()
    {
        var root = OpenMisc();
        var banner = root.GetComponentsInChildren<CanvasGroup>().Single(static group => group.Owner.Name == "ImgMissionCG");
        BattleEvents.StateChanged.Raise();
        // The banner is nearly opaque after 0.9 seconds and has faded out after 2.4, while the
        // task text stays.
        Run(0.9f);
        Assert.InRange(banner.Alpha, 0.8f, 1f);
        Run(1.5f);
        Assert.Equal(0f, banner.Alpha);
        Assert.Single(Shown(root, "BattleTask"));

        Run(1.5f);
        // The text is compared right after the event, with no run between, so a text that started
        // typing again would differ.
        var typed = Shown(root, "BattleTask");
        BattleEvents.MissionsChanged.Raise();
        Assert.Equal(typed, Shown(root, "BattleTask"));
    }

    [Fact]
    public void LeavingTheBattleNeedsConfirmation()
    {
        var root = OpenMisc();
        BattleEvents.EscapeAllowed.Raise(true);
        var (ask, leave) = (Button(root, "BtnEscBattle"), Button(root, "BtnEscBattleYes"));
        ask.Click();
        Assert.Equal((false, true), (ask.Owner.Active, leave.Owner.Active));
        // A tap elsewhere withdraws the question and brings the first button back.
        fingers.Tap(new Vector2(300, 300));
        Assert.Equal((true, false), (ask.Owner.Active, leave.Owner.Active));

        ask.Click();
        leave.Click();
        Run(0.2f);
        Assert.All(Own, static ship => Assert.True(ship.IsInState(SpaceshipStateIdEnum.Retreating)));
        // An interrupted retreat must offer the first button again, or the player could not order
        // another one.
        BattleEvents.RetreatInterrupted.Raise();
        Assert.Equal((true, false), (ask.Owner.Active, leave.Owner.Active));
    }

    [Theory]
    [InlineData(0, "")]
    [InlineData(59, "00:59")]
    [InlineData(61, "01:01")]
    [InlineData(6000, "100:00")]
    public void BattleClockShowsMinutesAndSeconds(int seconds, string text)
    {
        var clock = new SceneObject("clock", canvas.Transform).AddComponent<TextCus>();
        // Zero gives an empty text, and minutes run past 59 without hours: 6000 / 60 = 100, shown
        // as "100:00".
        BattleTime.Write(seconds, clock);
        Assert.Equal(text, clock.Text);
    }

    private static void Hurt(int damage) => BattleEvents.Damage.Raise(new DamageData { ownerEI = Target, changeValue = damage });

    /// <summary>
    /// Includes inactive objects because one of the two retreat buttons is hidden at any time in
    /// these tests.
    /// </summary>
    private static ButtonCus Button(SceneObject root, string name) =>
        root.GetComponentsInChildren<ButtonCus>(includeInactive: true).First(button => button.Owner.Name == name);

    /// <summary>
    /// Inactive objects are left out, so an empty list means that nothing of this name is visible.
    /// </summary>
    private static List<string> Shown(SceneObject root, string name) =>
        [.. root.GetComponentsInChildren<TextCus>().Where(text => text.Owner.Name == name).Select(static text => text.text)];

    private List<string> Numbers() =>
        [.. canvas.Owner.GetComponentsInChildren<TextCus>()
            .Where(static text => text.Owner.Name == "TextContent")
            .Select(static text => text.text)];

    private SceneObject Open(string template) => BattleResManager.Instance.GetResGOInstanceByRNF(
        $"Assets/Res/Prefab/UI/Battle/{template}.prefab", canvas.Transform)!;

    /// <summary>Pauses the battle, so that no other damage appears.</summary>
    private void OpenNumbers()
    {
        // The numbers must still age and vanish while the battle's time stands still, since the
        // tests wait for that.
        BattleTimeManager.Instance.SetTimeScale(0f);
        var panel = new DamageMsgPanel(Open("DamageMsg").Transform);
        (update, destroy) = (panel.Update, panel.Destroy);
    }

    private SceneObject OpenMisc()
    {
        var root = Open("Misc");
        var panel = new BattleMiscPanel(UiRect.Of(root));
        (update, destroy) = (panel.Update, panel.Destroy);
        return root;
    }

    /// <summary>
    /// Steps through whole frames of 1/30 second, battle first and then the panel. A fraction is
    /// rounded up: 0.25 seconds is 7.5 frames and runs 8.
    /// </summary>
    private void Run(float seconds)
    {
        for (var frame = 0; frame < seconds * 30; frame++)
        {
            fingers.Run(1 / 30f);
            update();
        }
    }
}
