using Wrenfield.Dunmarrow.Headless;

return CommandLine.Run(args, Console.Out, Console.Error);
