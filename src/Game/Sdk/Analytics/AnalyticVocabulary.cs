/*
 * Holds the two sets of names from which AnalyticContainer is built: it pairs each event with an
 * array of the values it carries, and each value with the asset that holds it.
 */
namespace Hairpin.Game;

/// <summary>The events that the game reports, spelt as they are sent.</summary>
public enum AnalyticEventTypeEnum
{
    /// <summary>
    /// VelloranAPI.TrackEvent takes its name as text, as in "carUnl" or "transComp", so the
    /// compiler won't find such callers when a member is renamed.
    /// </summary>
    iapComp, transComp, button3Upg, tuningUpg, rwAdComp, intAdComp, rwAdStart, intAdStart, carUnl, abGroup, sessStart,
    chestUnl, questComp, milesComp, bsCardOpen, bsCardUpg, eventComp, eventQuestComp, eventStart, questroadStart, sDayComp,
    drItemCraft, drItemUpg, questroadComp, devicePerformance, distReached, rwAdShown, mountainUnl, tutorialComp, raceStart,
    raceComp, raceFail,
}

/// <summary>The values that events carry, spelt as they are sent.</summary>
public enum AnalyticParameterTypeEnum
{
    /// <summary>
    /// Members are numbered by position, gold being 0 and btn3IncomeLvl 1. One inserted in the
    /// middle shifts all that follow.
    /// </summary>
    gold, btn3IncomeLvl, milesId, btn3PowerLvl, money, btn3StamLvl, totalKeyCount, gamePlace, abGroupName, adName, adNtw,
    adPlace, adRev, carChCount, carId, carCount, chTier, chType, totalAdRev, totalIapRev, appVersion, deviceId, garageId,
    iapCurr, iapPrice, iapCat, iapName, questId, codeKey, sessCount, sessIntCount, sessPlayt, sessRwCount, btn3Name,
    btn3NewLvl, totalIntCount, totalPlayt, profitBoost, totalRwCount, transCurr, transName, transScreen, transPrice,
    tunCount, tunId, bsCardName, bsUnlCardCount, bsCardNewLvl, questName, drItemName, drItemNewLvl, eventName, eventQuestId,
    sDayId, sDayScore, sDayLoopId, distance, averageFPS, maxFPS, minFPS, mountainId, mountainCount, drChCount, chDropPlace,
    chRw, bsBarLvl, drExtraProfit, questroadId, questroadName, tutorialId, tutorialStatus, tutorialName, raceId,
    raceDifficulty, totalRaceCount,
}
