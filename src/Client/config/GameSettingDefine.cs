/*
 * Names the rows of the global settings table, so that code can ask for a setting by constant
 * instead of by bare number. A constant holds just the row id; the value itself is in the table
 * file, which ConfigSchedule loads in its first group. The ids run from 1 to 241 without gaps or
 * repeats and must agree with those in the file, which the compiler can't check. The form of a
 * value depends on its row: it can be a whole number, a text or a JSON array, so look at the row
 * before writing a new reader.
 */
namespace FleetClient;

/// <summary>Row ids of the table <see cref="Orv.Config.GameSettingCategory"/>, which contains global game settings.</summary>
public static class GameSettingDefine
{
    /// <summary>
    /// Numbering starts at 1, so an id left at the default 0 matches none of these constants.
    /// ConfigTable.Get returns null for an id that has no row, so a row missing from the file shows
    /// up where the setting is read, not when the table is loaded.
    /// </summary>
    public const int SHIP_NAME_LIMIT_NUM_ID = 1;
    public const int SHIP_TACTICAL_MAX_NUM_ID = 2;
    public const int SHIP_SAME_TYPE_TACTICAL_MAX_NUM_ID = 3;
    public const int SHIP_CAPTAIN_MAX_NUM_ID = 4;
    public const int SHIP_REFIT_RESET_NEED_ID = 5;
    public const int SHIP_TEAM_MAX_NUM_ID = 6;
    public const int SHIP_TEAM_SHIP_MAX_NUM_ID = 7;
    public const int SHIP_TEAM_NAME_CHAR_MAX_ID = 8;
    /// <summary>
    /// Existing numbers must stay as they are, because the file identifies its rows by them. If a
    /// setting were inserted above and the rest renumbered, this constant would become 10 and read
    /// the row that belongs to MAIL_NUM_MAX_ID.
    /// </summary>
    public const int CHAT_WORD_MAX_ID = 9;
    public const int MAIL_NUM_MAX_ID = 10;
    /// <summary>
    /// Ids 11 to 14 are a set of four, one row each for galaxy, colony, explore and battle events.
    /// The set ends there: 15 is a daily limit and 16 an unlock condition, so don't count on from
    /// 14 to reach another kind of event.
    /// </summary>
    public const int GALAXY_EVENT_TIME_CONTROLLERS_ID = 11;
    public const int COLONY_EVENT_TIME_CONTROLLERS_ID = 12;
    public const int EXPLORE_EVENT_TIME_CONTROLLERS_ID = 13;
    public const int BATTLE_EVENT_TIME_CONTROLLERS_ID = 14;
    public const int DAILY_EVENT_NUM_LIMIT_ID = 15;
    public const int RESOURCE_EVENT_LEVEL_UNLOCK_COND_ID = 16;
    public const int PLAYER_NAME_MAX_ID = 17;
    /// <summary>
    /// Day, week and month have a row each, 18 to 20, so changing the daily refresh leaves the
    /// other two as they are.
    /// </summary>
    public const int PER_DAY_REFRESH_TIME_ID = 18;
    public const int PER_WEEK_REFRESH_TIME_ID = 19;
    public const int PER_MONTH_REFRESH_TIME_ID = 20;
    public const int SCORE_CAPTAIN_INTERVAL_ID = 21;
    public const int APPRAISE_CAPTAIN_INTERVAL_ID = 22;
    public const int APPRAISE_CAPTAIN_TEXT_LIMIT_ID = 23;
    public const int APPRAISE_CAPTAIN_MAX_ID = 24;
    public const int APPRAISE_CAPTAIN_DAY_LIMIT_ID = 25;
    public const int PLAYER_SIGNATURE_MAX_ID = 26;
    public const int DAILY_LEAVE_WORD_MAX_ID = 27;
    public const int LEAVE_WORD_CHAR_MAX_ID = 28;
    public const int LEAVE_WORD_MAX_LIMIT_ID = 29;
    public const int LIKE_DAILY_NUM_LIMIT_ID = 30;
    public const int RADAR_POWER_RECOVER_CYCLE_ID = 31;
    public const int PLAYER_MONTHCARD_NUM_LIMIT_ID = 32;
    public const int PLAYER_CHANGE_NAME_EXPEND_ID = 33;
    public const int FUND_ACTIVAT_REWARD_ID = 34;
    public const int MOTHERSHIP_PART_UNLOCK_ID = 35;
    public const int PLANT_SCAN_TIME_ID = 36;
    public const int PLANT_LIGHT_LEVEL_ID = 37;
    public const int SGININ_FIRSTOPEN_LEVEL_ID = 38;
    public const int GET_DEVICE_REMIND_LEVEL_LIMIT_ID = 39;
    public const int GET_DEVICE_REMIND_CD_ID = 40;
    public const int HOME_EXPLORE_LOADING_ID = 41;
    public const int FRIEND_NUM_LIMIT_ID = 42;
    public const int STRANGER_NUM_LIMIT_ID = 43;
    public const int BLACKLIST_NUM_LIMIT_ID = 44;
    public const int FRIEND_PER_DAY_GIVE_GIFT_LIMIT_ID = 45;
    public const int FRIEND_PER_DAY_GET_GIFT_LIMIT_ID = 46;
    public const int FRIEND_GIFT_EXPIRES_ID = 47;
    public const int FRIEND_GIFTS_ID = 48;
    public const int FRIEND_RECOMMEND_LIST_CD_ID = 49;
    public const int FRIEND_GIFT_WISH_DESC_ID = 50;
    public const int FRIEND_PRIVATE_CHAT_RECORD_LIMIT_ID = 51;
    public const int FRIEND_APPLY_EXPIRES_ID = 52;
    public const int FRIEND_APPLY_NUM_LIMIT_ID = 53;
    /// <summary>
    /// Production and repair alternate here: 54 and 55 are the line limit and the accelerating item
    /// for products, 56 and 57 the same for fixing. The legion's own product line limit is a
    /// different row, 112.
    /// </summary>
    public const int INDUSTRIAL_MAX_PRODUCT_LINE_ID = 54;
    public const int INDUSTRIAL_PRODUCT_ACCELERATE_ITEM_ID = 55;
    public const int INDUSTRIAL_MAX_FIX_LINE_ID = 56;
    public const int INDUSTRIAL_FIX_ACCELERATE_ITEM_ID = 57;
    public const int INDUSTRIAL_RECYCLE_SELECT_MAX_ID = 58;
    public const int BUILD_UPGRADE_ACCELERATE_ITEM_ID = 59;
    public const int COLONY_UPGRADE_ACCELERATE_ITEM_ID = 60;
    public const int COLONY_POPULATION_CHANGE_CYCLE_ID = 61;
    public const int COLONY_GET_REMIND_ID = 62;
    public const int DAILY_TASK_DAY_MAX_ID = 63;
    public const int DAILY_TASK_WEEK_MAX_ID = 64;
    public const int TASK_REFRESH_PRICE_ID = 65;
    public const int TASK_BATTLEPASSPANEL_BUYRATING_PRICE_ID = 66;
    public const int TASK_REFRESH_TIME_DAILY_ID = 67;
    public const int TASK_DAILYTASKBOX_POINT_ID = 68;
    public const int TASK_DAILYTASKBOX_REWARD_ID = 69;
    public const int LEGION_CREATE_COST_ID = 70;
    public const int LEGION_BASE_ATTRIBUTE_ID = 71;
    public const int LEGION_CONTRIBUTE_TIME_DAILY_ID = 72;
    /// <summary>
    /// Ids 73 to 76 and 77 to 80 hold the same four settings, price, funds, exp and reward, for
    /// type A and type B. Adding 4 to an id of A gives that of B, for example 74 and 78. The icon
    /// costs further down don't follow this: there A and B are neighbours, 108 and 109.
    /// </summary>
    public const int LEGION_TYPE_A_CONTRIBUTE_PRICE_ID = 73;
    public const int LEGION_TYPE_A_CONTRIBUTE_FUNDS_ID = 74;
    public const int LEGION_TYPE_A_CONTRIBUTE_EXP_ID = 75;
    public const int LEGION_TYPE_A_CONTRIBUTE_REWARD_ID = 76;
    public const int LEGION_TYPE_B_CONTRIBUTE_PRICE_ID = 77;
    public const int LEGION_TYPE_B_CONTRIBUTE_FUNDS_ID = 78;
    public const int LEGION_TYPE_B_CONTRIBUTE_EXP_ID = 79;
    public const int LEGION_TYPE_B_CONTRIBUTE_REWARD_ID = 80;
    public const int LEGION_POINT_TO_EXP_RATE_ID = 81;
    public const int LEGION_SPONSOR_PUBLISH_TIME_DAILY_ID = 82;
    public const int LEGION_SPONSOR_HELP_TIME_DAILY_ID = 83;
    public const int LEGION_SPONSOR_EXIST_TIME_ID = 84;
    public const int LEGION_SPONSOR_RECORD_TIME_ID = 85;
    public const int LEGION_SPONSOR_THANK_TEXT_ID = 86;
    /// <summary>
    /// The counterpart for a passive quit is 89, not 88, because the limit of the legion name lies
    /// between them. The later pairs for rejoining (93 and 94) and for lost points (95 and 96) are
    /// adjacent.
    /// </summary>
    public const int LEGION_QUIT_INITIATIVE_ID = 87;
    public const int LEGION_NAME_MAX_ID = 88;
    public const int LEGION_QUIT_PASSIVE_ID = 89;
    public const int LEGION_DISSOLVE_TIME_ID = 90;
    public const int LEGION_APPLICATION_TIME_ID = 91;
    public const int LEGION_APPLICATION_LIMIT_ID = 92;
    public const int LEGION_INITIATIVE_REJOIN_CD_ID = 93;
    public const int LEGION_PASSIVITY_REJOIN_CD_ID = 94;
    public const int LEGION_INITIATIVE_QUIT_LOSS_POINT_RATE_ID = 95;
    public const int LEGION_PASSIVITY_QUIT_LOSS_POINT_RATE_ID = 96;
    public const int LEGION_APPLY_DAILY_NUM_ID = 97;
    public const int LEGION_MAIL_TITLE_NUM_ID = 98;
    public const int LEGION_MAIL_WORD_NUM_ID = 99;
    public const int LEGION_RECRUIT_INFO_ID = 100;
    public const int LEGION_RECRUIT_EXACT_INFO_ID = 101;
    public const int LEGION_RECRUIT_CD_ID = 102;
    public const int LEGION_RECRUIT_TIME_ID = 103;
    public const int LEGION_PURCHASE_AWARD_CONDITION_ID = 104;
    public const int LEGION_BILLBOARD_NUM_ID = 105;
    public const int LEGION_BUILD_POST_NUM_ID = 106;
    public const int LEGION_MANUFACTURE_LINE_NUM_ID = 107;
    public const int LEGION_TYPE_A_CHANGE_ICON_COST_ID = 108;
    public const int LEGION_TYPE_B_CHANGE_ICON_COST_ID = 109;
    public const int LEGION_MISSION_NUM_ID = 110;
    public const int LEGION_MISSION_TIME_ID = 111;
    public const int LEGION_MAX_PRODUCT_LINE_ID = 112;
    public const int LEGION_DAILY_MAIL_MAX_ID = 113;
    public const int LEGION_STAGEGOAL_REWARD_ID = 114;
    public const int LEGION_JOIN_AWARD_ID = 115;
    public const int ULTRACHALLENGE_SEASON_TIME_ID = 116;
    public const int ULTRACHALLENGE_FAKEINFO_TIME_ID = 117;
    public const int ULTRACHALLENGE_NEWS_COUNT_ID = 118;
    /// <summary>
    /// Damage, lifetime and pass scores are capped by separate rows, 119 to 121. There is no
    /// constant for a cap on their sum, so raising one of them also raises the total that the three
    /// allow together.
    /// </summary>
    public const int ULTRACHALLENGE_DAMAGE_SOCRE_MAX_ID = 119;
    public const int ULTRACHALLENGE_LIFETIME_SOCRE_MAX_ID = 120;
    public const int ULTRACHALLENGE_PASS_SOCRE_MAX_ID = 121;
    public const int ULTRACHALLENGE_RANK_NUM_ID = 122;
    public const int ARENA_SEASON_TIME_ID = 123;
    public const int ARENA_OPEN_TIME_ID = 124;
    public const int ARENA_RANK_NUM_ID = 125;
    public const int ARMAMENT_CHANGE_EXP_ID = 126;
    public const int ARMAMENT_COST_FACTOR_ID = 127;
    public const int DUNGEON_MOVE_CONFIRM_TIME_ID = 128;
    public const int DUNGEON_MOVE_SPEED_ID = 129;
    public const int DUNGEON_MEET_DISTANCE_ID = 130;
    public const int DUNGEON_MAX_MOVE_TASK_ID = 131;
    public const int DUNGEON_FIGHT_SHOW_TIME_ID = 132;

    /// <summary>Seconds for which a dungeon ship shows its protection after a fight.</summary>
    public const int DUNGEON_FIGHT_PROECT_TIME_ID = 133;

    public const int DUNGEON_MAP_CELL_LENGTH_ID = 134;
    public const int DUNGEON_MOVE_INSTRUCTION_CD_ID = 135;
    public const int DUNGEON_MATCH_MIN_REMAING_SECONDS_ID = 136;
    public const int DUNGEON_TICKET_INCREASE_CD_ID = 137;
    public const int DUNGEON_CARGO_COST_TICKET_ID = 138;
    public const int DUNGEON_MAX_COIN_PER_WEEK_ID = 139;

    /// <summary>Distance at which the computer's fleets in a dungeon notice others.</summary>
    public const int DUNGEON_NPC_FLEET_DETECT_RADIUS_ID = 140;

    /// <summary>
    /// A separate row from the detection radius at 140, so the two distances have to be tuned
    /// together by hand. The rows for the computer's fleets aren't contiguous: 144 is about mines,
    /// and 145 returns to the fleets.
    /// </summary>
    public const int DUNGEON_NPC_FLEET_PURSUE_RADIUS_ID = 141;
    public const int DUNGEON_NPC_FLEET_MOVE_SPEED_ID = 142;
    public const int DUNGEON_NPC_FLEET_AREA_RADIUS_ID = 143;
    public const int DUNGEON_MINE_AREA_RADIUS_ID = 144;
    public const int DUNGEON_NPC_FLEET_MOVE_CHECK_TIME_ID = 145;
    public const int DUNGEON_SAFE_AREA_RADIUS_ID = 146;
    public const int DUNGEON_FLEET_LOAD_SAMETIME_NUM_ID = 147;
    /// <summary>
    /// Each kind of season has its own row: 116 for ULTRACHALLENGE, 123 for ARENA and this one for
    /// DUNGEON. Moving one season doesn't move the others.
    /// </summary>
    public const int DUNGEON_SEASON_TIME_ID = 148;
    public const int SPACE_PROBE_BASE_SPEED_ID = 149;
    public const int SPACE_PROBE_SUPER_SPEED_ID = 150;
    public const int SPACE_PROBE_ARMAMENT_REDUCE_RATE_ID = 151;
    public const int SPACE_PROBE_MAX_SLIDE_LENGTH_ID = 152;
    /// <summary>
    /// The digit belongs to the name and selects the row: the first aide is 153, the second 154. A
    /// third couldn't continue the sequence, as 155 is taken by a cooldown.
    /// </summary>
    public const int CAPTAIN_AIDE1_UNLOCK_BUILDTYPE_LEVEL_ID = 153;
    public const int CAPTAIN_AIDE2_UNLOCK_BUILDTYPE_LEVEL_ID = 154;
    public const int CAPTAIN_EVALUATE_SCORE_CD_ID = 155;
    public const int CAPTAIN_EVALUATE_LIKE_NUM_ID = 156;
    public const int TEAM_INVITATION_SENT_CD_ID = 157;
    public const int TEAM_INVITATION_IGNORE_CD_ID = 158;
    public const int TEAM_INVITATION_REFUSE_CD_ID = 159;
    public const int TEAM_DUNGEON_MEMBER_NUM_MAX_ID = 160;
    /// <summary>
    /// Like the others, this is a row number and not the switch itself; the answer is in row 161.
    /// XmlSetting.isLog is a different switch, which XmlSetting.Read copies from the build setting
    /// IsDebug.
    /// </summary>
    public const int IS_SHOW_LOG_ID = 161;
    public const int PICTORIALBOOK_CAPTAIN_AMOUNT_ID = 162;
    public const int PICTORIALBOOK_DEVICE_AMOUNT_ID = 163;
    public const int PICTORIALBOOK_SHIP_AMOUNT_ID = 164;
    public const int PICTORIALBOOK_CAPTAIN_INFLUENCE_AMOUNT_ID = 165;
    /// <summary>
    /// For the numbered influences the id is 165 plus the digit, for example 168 for influence 3.
    /// This holds for 1 to 5 only: 165 itself is the row without a digit, and 171 is already about
    /// relations.
    /// </summary>
    public const int PICTORIALBOOK_CAPTAIN_INFLUENCE1_AMOUNT_ID = 166;
    public const int PICTORIALBOOK_CAPTAIN_INFLUENCE2_AMOUNT_ID = 167;
    public const int PICTORIALBOOK_CAPTAIN_INFLUENCE3_AMOUNT_ID = 168;
    public const int PICTORIALBOOK_CAPTAIN_INFLUENCE4_AMOUNT_ID = 169;
    public const int PICTORIALBOOK_CAPTAIN_INFLUENCE5_AMOUNT_ID = 170;
    public const int PICTORIALBOOK_CAPTAIN_RELATION_ID = 171;
    public const int PICTORIALBOOK_COMMENT_TIME_ID = 172;
    public const int PICTORIALBOOK_COMMENT_CD_ID = 173;
    public const int PICTORIALBOOK_COMMENT_TIME_MAX_ID = 174;
    public const int PICTORIALBOOK_COMMENT_LIKE_NUM_ID = 175;
    public const int PICTORIALBOOK_COMMENT_DAILY_LIMIT_NUM_ID = 176;
    public const int TIP_NEW_STICKYTHREAD_DURATION_ID = 177;
    /// <summary>
    /// The last _ID stands for the row, the one before it belongs to the setting. So 178 is where
    /// the id of the galaxy is found, not the id of a galaxy. The same applies to 179, 200, 201,
    /// 205, 209 and 211; passing such a constant on as the id itself compiles, but points to the
    /// wrong object.
    /// </summary>
    public const int LEGION_GVE_DEFAULT_INIT_GALAXY_ID_ID = 178;
    public const int LEGION_GVE_PASS_GATE_ELEMENT_ID_ID = 179;
    public const int LEGION_GVE_MAX_OPEN_TIMES_PER_WEEK_ID = 180;
    /// <summary>
    /// The action point settings from here to 185 have counterparts for GVG at 234 to 238. They are
    /// separate rows, so a change to the rules of one mode has to be repeated for the other if both
    /// should match.
    /// </summary>
    public const int LEGION_GVE_INIT_ACTION_POINT_ID = 181;
    public const int LEGION_GVE_LOW_ACTION_POINT_THRESHOLD_ID = 182;
    public const int LEGION_GVE_END_WARNING_TIME_THRESHOLD_ID = 183;
    public const int LEGION_GVE_LOAD_ACTION_POINT_COST_SPEED_ID = 184;
    public const int LEGION_GVE_MOVE_ACTION_POINT_COST_SPEED_ID = 185;

    /// <summary>Hit points that one health bar of a boss fleet stands for. A boss has several bars.</summary>
    public const int LEGION_GVE_EACH_HP_BAR_CEILING_ID = 186;

    /// <summary>Speed of fleets on the cooperative legion map, in grid cells per second.</summary>
    public const int LEGION_GVE_GALAXY_MOVE_SPEED_ID = 187;

    /// <summary>
    /// Seconds needed to jump out of a galaxy. Must be an integer, because one of the readers doesn't accept fractions.
    /// </summary>
    public const int LEGION_GVE_JUMP_OUT_GALAXY_TIME_ID = 188;

    public const int LEGION_GVE_MAX_CMD_MARK_NUM_ID = 189;
    public const int LEGION_GVE_PERSONAL_TASK_REWARD_ID = 190;

    /// <summary>
    /// Maximum number of battle objects before effects are skipped: a JSON array with the values for low, middle and
    /// high quality.
    /// </summary>
    public const int PER_FRAME_LIMIT_COUNT_ID = 191;

    public const int ACCELERATE_MONEY_PROFIT_ID = 192;
    public const int ACCELERATE_MAX_TIME_PER_DAY_ID = 193;

    /// <summary>Announcement text on the login screen.</summary>
    public const int BILLBOARD_TEXT_ID = 194;

    public const int ACTIVITY_CARNIVAL_TASK_UNLOCK_ID = 195;
    /// <summary>
    /// Ids 196 to 199 apply to MULTIVERSE teams. The similar TEAM_INVITATION rows at 157 to 159 and
    /// the dungeon team size at 160 are independent of them.
    /// </summary>
    public const int MULTIVERSE_TEAM_MATE_MAX_ID = 196;
    public const int MULTIVERSE_TEAM_INVITE_CD_ID = 197;
    public const int MULTIVERSE_TEAM_INVITE_TIME_ID = 198;
    public const int MULTIVERSE_TEAM_REJECT_TIME_ID = 199;
    public const int MULTIVERSE_OPEN_MILESTONE_ID_ID = 200;
    public const int MULTIVERSE_CLOSE_STAGE_ID_ID = 201;
    public const int MULTIVERSE_CLOSE_COUNTDOWN_ID = 202;
    public const int MULTIVERSE_ENEMY_REFRESH_TIME_ID = 203;
    public const int MULTIVERSE_ENEMY_REFRESH_NUM_ID = 204;
    public const int MULTIVERSE_DIALOGUE_ID_ID = 205;
    public const int REPRISAL_SHOP_MAX_GOODS_ID = 206;
    /// <summary>
    /// This and the next id happen to be those of the dungeon tickets plus 70 (137 and 138). Don't
    /// calculate with that: 139 plus 70 is 209, which is a milestone here but a weekly coin limit
    /// there.
    /// </summary>
    public const int REPRISAL_TICKET_INCREASE_CD_ID = 207;
    public const int REPRISAL_CARGO_COST_TICKET_ID = 208;
    public const int REPRISAL_OPEN_MILESTONE_ID_ID = 209;
    public const int REPRISAL_CLOSE_COUNTDOWN_ID = 210;
    public const int REPRISAL_DIALOGUE_ID_ID = 211;
    public const int SUPPLY_TENTIMES_RERANDOMIZATION_ID = 212;
    public const int SUPPLY_RERANDOMIZATIONREPLACE_COST_ID = 213;

    /// <summary>Maximum duration of a replay in seconds.</summary>
    public const int BATTLE_LOG_MAX_TIME_ID = 214;

    /// <summary>
    /// The three DROP_ACCESS rows are spread out: this one, 217 for captain chips and 221 for ship
    /// blueprints. Code that handles them together must name each instead of looping over a range.
    /// </summary>
    public const int SEQUENCE_DROP_ACCESS_ID = 215;
    public const int SEQUENCE_DISCOUNT_DAILY_ID = 216;
    public const int CAPTAIN_CHIP_DROP_ACCESS_ID = 217;

    /// <summary>Seconds of the preparation stage before the fight begins.</summary>
    public const int BATTLE_PREPARE_TIME_ID = 218;

    public const int BATTLE_INSURE_NEED_ID = 219;
    public const int BATTLE_INSURE_SPECIAL_SHOW_ID = 220;
    public const int SHIP_BLUEPRINT_DROP_ACCESS_ID = 221;
    /// <summary>
    /// Two limits have similar names: this one is for the hot recommendations, 224 for
    /// recommendations without that word. Exchanging them compiles without a warning, since both
    /// are plain integers.
    /// </summary>
    public const int DEVICE_RECOMMEND_HOT_MAX_ID = 222;
    public const int DEVICE_RECOMMEND_HOT_LIKE_NUM_ID = 223;
    public const int DEVICE_RECOMMEND_MAX_ID = 224;
    public const int DEVICE_RECOMMEND_TITLE_ID = 225;
    public const int DEVICE_RECOMMEND_INFO_ID = 226;
    public const int DEVICE_RECOMMEND_UPLOAD_NEED_ID = 227;
    public const int MANUAL_ULTRACHALLENGE_SHOW_ID = 228;
    public const int MANUAL_ONLINEARENA_SHOW_ID = 229;
    public const int MANUAL_EVENT_RESOURCE_SHOW_ID = 230;
    public const int FIGHT_DISCONNECT_REENTRY_TIME_ID = 231;
    public const int GVG_ACTION_TIME_ID = 232;
    public const int GVG_LEGION_GALAXY_LIMIT_ID = 233;
    /// <summary>
    /// Ids 234 to 238 repeat LEGION_GVE 181 to 185 in the same order, 53 higher. From 239 on the
    /// distance is 52, because the health bar setting at 186 has no counterpart: 187 corresponds to
    /// 239, 188 to 240 and 189 to 241.
    /// </summary>
    public const int GVG_INIT_ACTION_POINT_ID = 234;
    public const int GVG_LOW_ACTION_POINT_THRESHOLD_ID = 235;
    public const int GVG_END_WARNING_TIME_THRESHOLD_ID = 236;
    public const int GVG_LOAD_ACTION_POINT_COST_SPEED_ID = 237;
    public const int GVG_MOVE_ACTION_POINT_COST_SPEED_ID = 238;
    public const int GVG_GALAXY_MOVE_SPEED_ID = 239;
    public const int GVG_JUMP_OUT_GALAXY_TIME_ID = 240;
    /// <summary>
    /// The highest id in use, so the next new setting gets 242, together with a row of that id in
    /// the table file. Constants are copied into the assemblies that use them at compile time, so
    /// rebuild those after changing a number.
    /// </summary>
    public const int GVG_MAX_CMD_MARK_NUM_ID = 241;
}
