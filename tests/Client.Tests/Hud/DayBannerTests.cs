/*
 * Plays a lost and then a won night and compares the last two texts of the day banner, today's
 * weather and tomorrow's forecast, after each. The forecast must hold through a restart and become
 * the weather of the following day.
 */
namespace Wrenfield.Dunmarrow.Diorama.Tests;

public sealed class DayBannerTests
{
    [Fact]
    public void TheWeatherComesAsTheMorningHasForecastIt()
    {
        using var client = TestClient.Start();
        client.RestartWith(village => village.day!.number = 3);

        // The day after a lost night has the same date, and the same weather.
        client.StartNight();
        client.StartFight();
        client.LoseFight();
        client.Play(
            """
            tap GameOverMenu.Panel_Resize.Accept_Button.button
            tap Night_Completed_Screen.Appear.StartDayDefeat_Button.button
            tap RepairVillage_PopUp.Panel_Resize.Repair_Button.button
            """
        );
        AssertWeather("Calm weather", "Tomorrow: Rain");
        client.Restart();
        AssertWeather("Calm weather", "Tomorrow: Rain");

        client.StartNight();
        client.StartFight();
        client.WinFight();
        client.LeaveNightResult();
        // Only the won night moves the date on, so the Rain that was forecast is now today's.
        AssertWeather("Rain", "Tomorrow: Calm weather");

        void AssertWeather(string today, string tomorrow)
        {
            // The banner is read only once it is day and one more frame has passed to fill it.
            client.RunUntil(() => client.Core.IsDay);
            client.Run();
            Assert.Equal([today, tomorrow], SceneObject.Find("Day_Banner")!.Transform.RealTexts().TakeLast(2));
        }
    }
}
