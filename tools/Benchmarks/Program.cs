/*
 * Picks one benchmark or trial by the command line and runs it to its end. Each list pattern must
 * match all the arguments, in number as well as in wording. So load without a number of players
 * matches none of them and falls through to BenchmarkDotNet's switcher, which gets the arguments
 * unchanged.
 */
using System.Globalization;
using BenchmarkDotNet.Running;
using Wrenfield.Dunmarrow.Benchmarks;

// Tested first, so that it wins wherever it stands among the arguments. Further down, a count that
// isn't a whole number ends the program with a FormatException.
if (args.Contains("--help"))
    Console.WriteLine(
        """
        Benchmarks                    asks which benchmarks to run; --filter '*Simulation*' names them
        Benchmarks server             what calls cost the game server
        Benchmarks load <players>     how many calls a second it answers
        Benchmarks players            what lists of players cost when many play on it
        Benchmarks departed <players> what its file keeps of those who never come back
        Benchmarks strangers          how it stands those who aren't players
        Benchmarks days <number>      whether the game's memory stays level from day to day
        """
    );
else if (args is ["server"])
    await ServerBenchmark.Run();
else if (args is ["players"])
    await PlayersBenchmark.Run();
else if (args is ["strangers"])
    await StrangersTrial.Run();
else if (args is ["stranger", var port, var attack])
    await StrangersTrial.Attack(
        int.Parse(port, CultureInfo.InvariantCulture),
        int.Parse(attack, CultureInfo.InvariantCulture)
    );
else if (args is ["load", var players])
    await LoadBenchmark.Run(int.Parse(players, CultureInfo.InvariantCulture));
else if (args is ["departed", var departed])
    await DepartedBenchmark.Run(int.Parse(departed, CultureInfo.InvariantCulture));
else if (args is ["days", var days])
    DaysTrial.Run(int.Parse(days, CultureInfo.InvariantCulture));
else
    BenchmarkSwitcher.FromAssembly(typeof(Program).Assembly).Run(args);
