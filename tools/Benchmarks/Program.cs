using BenchmarkDotNet.Running;
using Wrenfield.Dunmarrow.Benchmarks;

if (args is ["server"])
    await ServerBenchmark.Run();
else if (args is ["players"])
    await PlayersBenchmark.Run();
else
    BenchmarkSwitcher.FromAssembly(typeof(Program).Assembly).Run(args);
