using System.Globalization;
using BenchmarkDotNet.Running;
using Wrenfield.Dunmarrow.Benchmarks;

if (args is ["server"])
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
else
    BenchmarkSwitcher.FromAssembly(typeof(Program).Assembly).Run(args);
