/*
 * Runs the game on the desktop and exits with the launcher's result.
 */
using DioramaEngine.Desktop;
using Wrenfield.Dunmarrow;

return (int)Launcher.Run(new Game(), args);
